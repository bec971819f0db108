/*
 * Maps the keys of refusals to a sentence in English and one in Russian. The list is fixed data,
 * built once when the class is first used, and GameTexts joins it with the other lists. From there
 * GameTexts.In turns it into a dictionary for one language, so a text is found by its key and its
 * place in this list doesn't matter. Most keys begin with _apiError, but a few at the end begin
 * with _notification or _donation, so a search for the one prefix doesn't find them all.
 */
namespace Korvane.Content.Texts;

/// <summary>What the back end's refusals read like.</summary>
public static class ApiTexts
{
    /// <summary>
    /// A key has to be unique among all lists that GameTexts joins, not only here: ToDictionary
    /// throws on a second equal key, and then the whole language fails to build, not just that
    /// entry. Keys are plain strings, so a misspelt one still compiles. No sentence here has a
    /// placeholder, so each must make sense without details: _apiErrorAccountExists covers a taken
    /// username as well as a taken address, and _apiErrorBadCredentials leaves open which of the
    /// two was wrong. Limits such as "the last hour" are fixed words too and don't follow a
    /// setting.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_apiErrorUnknown", "That didn't work. Please try again.", "Не получилось. Попробуйте ещё раз."),
        new("_apiErrorServer", "The server has stepped out for a moment. Try again shortly.", "Сервер ненадолго отлучился. Попробуйте чуть позже."),
        new("_apiErrorDiskFull", "This world can't save anything. Its disk is full, or closed to the game. Make room there and try again.",
            "Этот мир ничего не может сохранить: его диск заполнен или закрыт для игры. Освободите место и попробуйте снова."),
        new("_apiErrorAccountExists", "This username or address already has an account. Log in instead.", "Аккаунт с таким логином или адресом уже есть. Войдите в него."),
        new("_apiErrorAlreadyInUse", "Somebody already uses this. Choose another.", "Это уже занято. Выберите другое."),
        new("_apiErrorBadCredentials", "Wrong username or password.", "Неверный логин или пароль."),
        new("_apiErrorBadState", "That isn't possible right now.", "Сейчас это невозможно."),
        new("_apiErrorCharacterLimit", "There is no room for another character here. Choose another world.", "Для ещё одного персонажа здесь нет места. Выберите другой мир."),
        new("_apiErrorIncorrectValue", "Something in the form isn't right. Check the fields.", "В форме есть ошибка. Проверьте поля."),
        new("_apiErrorPowFailed", "The security check failed. Try again.", "Проверка безопасности не удалась. Попробуйте ещё раз."),
        new("_apiErrorTooManyAccounts", "Many people have registered from here in the last hour. Log in with an account you have, or try again later.",
            "За последний час отсюда уже многие зарегистрировались. Войдите в свой аккаунт или попробуйте позже."),
        new("_apiErrorUserNotFound", "There is nobody by that name.", "Никого с таким именем нет."),
        new("_apiErrorPlayerNotFound", "This character no longer exists.", "Такого персонажа больше нет."),
        new("_apiErrorServerNotFound", "This world no longer exists. Choose another.", "Этого мира больше нет. Выберите другой."),
        new("_apiErrorWrongServer", "You live in different worlds.", "Вы живёте в разных мирах."),
        new("_apiErrorNotEnoughBank", "There isn't enough in your account.", "На счёте не хватает денег."),
        new("_apiErrorNotEnoughBusinessBalance", "The business doesn't have that much.", "На счёте бизнеса столько нет."),
        new("_apiErrorPackNotFound", "This offer has ended.", "Это предложение закончилось."),
        new("_apiErrorLotAlreadyBought", "Somebody was faster.", "Кто-то успел раньше."),
        new("_apiErrorCaseNotFound", "This case is gone.", "Этого кейса больше нет."),
        new("_apiErrorPhoneInUse", "This phone number is taken. Choose another.", "Этот номер уже чей-то. Выберите другой."),
        new("_apiErrorNoPhone", "Get a phone first.", "Сначала нужен телефон."),
        new("_apiErrorRealEstateHasOwner", "Somebody lives there already.", "Там уже кто-то живёт."),
        new("_apiErrorRewardGranted", "You already have this reward.", "Эта награда уже у вас."),
        new("_notificationGiftNotFound", "This gift is gone.", "Этого подарка больше нет."),
        new("_notificationsRealEstateNotOwner", "This home belongs to someone else.", "У этого дома другой хозяин."),
        new("_donationNameTaken", "Somebody in town has this name. Choose another.", "В городе уже есть человек с таким именем. Выберите другое."),
        new("_donationNotEnoughHardCurrency", "You need more KV for this.", "Для этого нужно больше KV."),
    ];
}
