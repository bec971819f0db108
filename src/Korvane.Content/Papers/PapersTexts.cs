/*
 * Holds the wordings of the papers screens, of the offer to show papers to somebody and of the
 * replies to it. The list is built once and reaches the game through PapersContent.Texts.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Papers;

internal static class PapersTexts
{
    /// <summary>
    /// Each entry is a key, the English and the Russian. The key is what other code must match, and
    /// it may differ from the wording: _docsCitizenshipUSA reads "Korvane". The two languages
    /// needn't match word for word either: _docsUnmarried is "Single" in one and "Нет" in the
    /// other, a short answer that makes sense only beside its label. Where a text has {0}, as in
    /// _docsOffer and _docsOfferCard, keep it in both languages, or the name of whoever offers is
    /// lost in one of them.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_docsTitle", "Papers", "Документы"),
        new("_docsProfile", "Passport", "Паспорт"),
        new("_docsLicences", "Licences", "Лицензии"),
        new("_docsArmyTicket", "Service card", "Военный билет"),
        new("_docsCard", "Officer's card", "Удостоверение"),
        new("_docsNumber", "Number", "Номер"),
        new("_docsName", "Name", "Имя"),
        new("_docsSex", "Sex", "Пол"),
        new("_docsBirthday", "Born", "Дата рождения"),
        new("_docsWorkplace", "Works as", "Работа"),
        new("_docsFamily", "Family", "Семья"),
        new("_docsCitizenship", "Citizen of", "Гражданство"),
        new("_docsSignature", "Signed", "Подпись"),
        new("_docsWanted", "Wanted", "В розыске"),
        new("_docsValid", "Valid for good", "Бессрочно"),
        new("_docsServed", "Coast Garrison. The holder has counted crates, and the number was right.", "Береговой гарнизон. Владелец считал ящики, и число сошлось."),
        new("_docsNoLicences", "No licences yet. Mabel at the Licence Office holds the exams.", "Лицензий пока нет. Экзамены принимает Мейбл в бюро прав."),
        new("_docsSexNone", "Not stated", "Не указан"),
        new("_docsSexMale", "Male", "Мужской"),
        new("_docsSexFemale", "Female", "Женский"),
        new("_docsSexOther", "Other", "Другой"),
        new("_docsUnmarried", "Single", "Нет"),
        new("_docsMarried", "Married", "В браке"),
        new("_docsJobNone", "Nothing yet", "Пока без работы"),
        new("_docsJobPort", "Porter", "Грузчик"),
        new("_docsJobTaxi", "Taxi driver", "Таксист"),
        new("_docsJobTruck", "Lorry driver", "Дальнобойщик"),
        new("_docsCitizenshipUSA", "Korvane", "Корвейн"),
        new("_docsHandcuffed", "Your hands are cuffed, and your papers are in your pocket.", "Вы в наручниках, а документы в кармане."),
        new("_docsOfferTitle", "Look at papers?", "Посмотреть документы?"),
        new("_docsOffer", "{0} wants to show you their passport and licences.", "{0} хочет показать вам паспорт и лицензии."),
        new("_docsOfferCard", "{0} wants to show you an officer's card.", "{0} хочет показать вам удостоверение."),
        new("_docsRefused", "They didn't look at your papers.", "Ваши документы не стали смотреть."),
        new("_docsShown", "They are reading your papers.", "Ваши документы читают."),
        new("_docsShownBack", "They have read your papers and show you theirs.", "Ваши документы прочли и показывают свои."),
        new("_docsBusy", "Somebody is still thinking about your papers. Wait a moment.", "Ваши документы ещё рассматривают. Подождите немного."),
        new("_docsNoCard", "Only members of a faction have such a card.", "Удостоверение есть только у членов фракций."),
    ];
}
