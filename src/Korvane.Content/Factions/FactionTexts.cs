/*
 * Keeps the English and Russian words for joining and leaving a faction, its ranks, invitations,
 * shifts and store, which FactionsContent passes on as its texts.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Factions;

/// <summary>
/// Other projects can't reach this class; they get the rows through FactionsContent.
/// </summary>
internal static class FactionTexts
{
    /// <summary>
    /// Built once and then shared by all readers. A row needs the same placeholders in both
    /// languages, since the same values go into either. The Russian rows put a faction's name after
    /// a colon, as in "Вы ушли: {0}.", because a name filled in there can't change its ending to
    /// suit the sentence; a new row should do likewise. Some names are plain words, such as Mabel
    /// and the Licence Office, and have to be changed here by hand if they change in the city.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_factionJoin", "Take me on", "Возьмите меня к себе"),
        new("_factionShift", "Start or end my shift", "Начать или закончить смену"),
        new("_factionWelcome", "You belong to {0} now. Supper at eight.", "Теперь вы свои: {0}. Ужин в восемь."),
        new("_factionLeft", "You have left: {0}.", "Вы ушли: {0}."),
        new("_factionDismissed", "You no longer belong to {0}. Reason: {1}", "Вас исключили: {0}. Причина: {1}"),
        new("_factionNewRank", "Your rank is now: {0}.", "Ваш новый ранг: {0}."),
        new("_factionLevelTooLow", "They take people from level {0} on.", "Сюда берут с уровня {0}."),
        new("_factionNeedsLicence", "A driving licence first. Mabel is waiting at the Licence Office.", "Сначала права. Мейбл ждёт в бюро прав."),
        new("_factionNeedsExam", "Pass the exam first.", "Сначала сдайте экзамен."),
        new("_factionAlready", "You belong to a faction already. Leave it first.", "Вы уже состоите во фракции. Сначала уйдите оттуда."),
        new("_factionNone", "You don't belong to a faction.", "Вы не состоите во фракции."),
        new("_factionTaken", "They belong to a faction already.", "Этот человек уже состоит во фракции."),
        new("_factionRankTooHigh", "That is for those above you to decide.", "Это решают старшие по рангу."),
        new("_factionInviteTitle", "Join them?", "Вступить?"),
        new("_factionInvite", "{0} invites you to: {1}", "{0} приглашает вас: {1}"),
        new("_factionInviteRefused", "They would rather not.", "Вам отказали."),
        new("_factionInviteAccepted", "{0} has joined.", "Принято: {0}."),
        new("_factionOnDuty", "You are on duty. End your shift first.", "Вы на смене. Сначала закончите её."),
        new("_factionOffDuty", "Start your shift first, at your base or beside one of its cars.", "Сначала начните смену: на базе или у служебной машины."),
        new("_spawnBase", "Your base", "Ваша база"),
        new("_factionDutySet", "In uniform", "По форме"),
        new("_factionShirtsleeves", "Shirtsleeves", "В рубашке"),
        new("_factionRainwear", "For rain", "В дождевике"),
        new("_factionStoreClosed", "The store is closed. Those with a higher rank have the key.", "Склад закрыт. Ключ у старших по рангу."),
        new("_factionStore", "Store", "Склад"),
        new("_factionCarsBack", "The cars nobody sits in are back at the base.", "Свободные машины вернулись на базу."),
    ];
}
