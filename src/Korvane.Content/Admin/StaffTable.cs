/*
 * Holds the staff's rights, commands and teleport targets as tables that are built once, when the
 * class is first used. Commands are made by Typed, for those only written in the console, or by
 * Offered, which builds on Typed and adds a group and a button label. The teleport list is derived
 * from Places.All by the kind of each place, and texts are referred to by keys made from command
 * words, categories and place ids.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.AdminPanel;
using Korvane.Plan;
using static Korvane.Game.Core.Admin.EAdminLevel;
using static Korvane.Game.Meta.AdminPanel.EAdminCommandGroup;

namespace Korvane.Content.Admin;

/// <summary>What the staff can do and where they can go. The world has a word for each command that isn't local, and asks for the same level.</summary>
public static class StaffTable
{
    /// <summary>
    /// Kinds of places for the first three teleport categories. These arrays must stay above
    /// Teleports: static initialisers run from top to bottom, and Teleports would find null here if
    /// it came first.
    /// </summary>
    private static readonly string[]
        Factions = ["hospital", "police", "jail", "media", "army", "gang"],
        Jobs = ["taxi", "truck", "store", "farm", "fish", "port"],
        Businesses = ["shop", "clothes", "boutique", "mask", "barber", "cars", "gas_station", "gunshop"];

    /// <summary>
    /// Every level above None gets the same two possibilities, so a new level in the enum is
    /// covered without a change here.
    /// </summary>
    public static AdminPossibilitiesConfig Possibilities { get; } = new()
    {
        Possibilities = Enum.GetValues<EAdminLevel>().Where(static level => level > None)
            .ToDictionary(static level => level, static _ => (EPossibility[])[EPossibility.GodMode, EPossibility.Spectate]),
    };

    /// <summary>
    /// The last argument of a row is the lowest rank for it. EAdminLevel.Admin is written in full
    /// because a bare Admin means the namespace here, while the other levels come in through the
    /// static using.
    /// </summary>
    public static IReadOnlyList<AdminCommandDef> Commands { get; } =
    [
        Offered("goto", "17", Teleport, Helper),
        Offered("gethere", "17", Teleport, Moderator),
        Offered("heal", "17", Functions, Moderator),
        Offered("infoplayer", "[17]", Functions, JuniorModerator),
        Offered("newname", "17", Other, Moderator),
        Offered("kick", "17 reason", Punishments, JuniorModerator),
        Offered("warn", "17 reason", Punishments, Moderator),
        Offered("mute", "17 minutes reason", Punishments, JuniorModerator),
        Offered("prison", "17 minutes reason", Punishments, JuniorModerator),
        Offered("vehicleban", "17 minutes reason", Punishments, SeniorModerator),
        Offered("weaponban", "17 minutes reason", Punishments, SeniorModerator),
        Offered("unmute", "17", Removal, JuniorModerator),
        Offered("release", "17", Removal, JuniorModerator),
        Offered("unwarn", "17 reason", Removal, SeniorModerator),
        Offered("unban", "#12 reason", Removal, EAdminLevel.Admin),
        Offered("ban", "17 days reason", Bans, SeniorModerator),
        Offered("iban", "17 reason", Bans, EAdminLevel.Admin),

        Typed("tpm", "", Moderator) with { IsLocal = true },
        Typed("esp", "", Helper) with { IsLocal = true, Aliases = ["tags"] },
        Typed("fly", "", Helper),
        Typed("re", "17 | off", Helper, "spectate"),
        Typed("gpspoint", "17 x y z", Helper),
        Typed("infocar", "3", JuniorModerator),
        Typed("ainvite", "[17]", Moderator),
        Typed("agl", "[17]", EAdminLevel.Admin),
        Typed("gzone", "", SeniorModerator),
        Typed("giveitem", "soup", HeadAdmin),
        Typed("businesssale", "name 1", HeadAdmin),
        Typed("businessstock", "name", HeadAdmin),
        Typed("car", "saffron", HeadAdmin),
        Typed("money", "1000 [bank | phone]", HeadAdmin),
        Typed("time", "0.5", HeadAdmin),
        Typed("tp", "place | x z", HeadAdmin),
        Typed("help", "", Helper),
    ];

    /// <summary>
    /// The category Other takes whatever kinds the three lists don't name, so a place of a new kind
    /// turns up there by itself. Except also drops repeated kinds. Adding a kind to one of the
    /// lists moves its places out of Other.
    /// </summary>
    public static AdminTeleportConfig Teleports { get; } = new()
    {
        Categories =
        [
            Category(EAdminTeleportCategory.Fraction, Factions),
            Category(EAdminTeleportCategory.Jobs, Jobs),
            Category(EAdminTeleportCategory.Business, Businesses),
            Category(EAdminTeleportCategory.Other, [.. Places.All.Select(static place => place.Kind).Except([.. Factions, .. Jobs, .. Businesses])]),
        ],
    };

    /// <summary>
    /// The word serves as the id and as the end of the text key, so renaming a command also changes
    /// the key under which its description is looked up.
    /// </summary>
    private static AdminCommandDef Typed(string word, string usage, EAdminLevel level, params string[] aliases) => new()
    {
        Id = word, Usage = usage, DescriptionKey = DescriptionOf(word), Group = EAdminCommandGroup.Console, RequiredLevel = level, Aliases = aliases,
    };

    /// <summary>It has a button beside the player whom it is about.</summary>
    private static AdminCommandDef Offered(string word, string usage, EAdminCommandGroup group, EAdminLevel level) =>
        Typed(word, usage, level) with { LabelKey = DescriptionOf(word), Group = group };

    /// <summary>
    /// "goto" gives "_adminCommand_goto". An offered command uses this one key for both its label
    /// and its description.
    /// </summary>
    internal static string DescriptionOf(string word) => $"_adminCommand_{word}";

    /// <summary>
    /// Points keep the order of Places.All, and a kind that no place has simply adds none. Places
    /// are flat, so their Y becomes the third coordinate and the height is 0: (120, 45) turns into
    /// (120, 0, 45).
    /// </summary>
    private static AdminTeleportCategoryEntry Category(EAdminTeleportCategory category, string[] kinds) => new(category, LabelKey: $"_adminTeleport{category}")
    {
        Points = [.. Places.All.Where(place => kinds.Contains(place.Kind))
            .Select(static place => new AdminTeleportPointEntry(new(place.Position.X, 0, place.Position.Y), NameKey: $"_place_{place.Id}"))],
    };
}
