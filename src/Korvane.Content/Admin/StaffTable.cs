using Korvane.Content.City;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.AdminPanel;
using static Korvane.Game.Core.Admin.EAdminLevel;
using static Korvane.Game.Meta.AdminPanel.EAdminCommandGroup;

namespace Korvane.Content.Admin;

/// <summary>What the staff can do and where they can go. The world has a word for each command that isn't local, and asks for the same level.</summary>
public static class StaffTable
{
    public static AdminPossibilitiesConfig Possibilities { get; } = new()
    {
        Possibilities = Enum.GetValues<EAdminLevel>().Where(static level => level > None)
            .ToDictionary(static level => level, static _ => (EPossibility[])[EPossibility.GodMode, EPossibility.Spectate]),
    };

    public static IReadOnlyList<AdminCommandDef> Commands { get; } =
    [
        new() { Id = "goto", Label = "Go to", Usage = "17", Group = Teleport, RequiredLevel = Helper },
        new() { Id = "gethere", Label = "Bring here", Usage = "17", Group = Teleport, RequiredLevel = Moderator },
        new() { Id = "heal", Label = "Heal", Usage = "17", Group = Functions, RequiredLevel = Moderator },
        new() { Id = "infoplayer", Label = "Where and how", Usage = "[17]", Group = Functions, RequiredLevel = JuniorModerator },
        new() { Id = "newname", Label = "New name", Usage = "17", Group = Other, RequiredLevel = Moderator },
        new() { Id = "kick", Label = "Kick", Usage = "17 reason", Group = Punishments, RequiredLevel = JuniorModerator },
        new() { Id = "warn", Label = "Warn", Usage = "17 reason", Group = Punishments, RequiredLevel = Moderator },
        new() { Id = "mute", Label = "Mute", Usage = "17 minutes reason", Group = Punishments, RequiredLevel = JuniorModerator },
        new() { Id = "prison", Label = "Prison", Usage = "17 minutes reason", Group = Punishments, RequiredLevel = JuniorModerator },
        new() { Id = "vehicleban", Label = "No driving", Usage = "17 minutes reason", Group = Punishments, RequiredLevel = SeniorModerator },
        new() { Id = "weaponban", Label = "No weapons", Usage = "17 minutes reason", Group = Punishments, RequiredLevel = SeniorModerator },
        new() { Id = "unmute", Label = "Unmute", Usage = "17", Group = Removal, RequiredLevel = JuniorModerator },
        new() { Id = "release", Label = "Release", Usage = "17", Group = Removal, RequiredLevel = JuniorModerator },
        new() { Id = "unwarn", Label = "Unwarn", Usage = "17 reason", Group = Removal, RequiredLevel = SeniorModerator },
        new() { Id = "unban", Label = "Unban", Usage = "#12 reason", Group = Removal, RequiredLevel = EAdminLevel.Admin },
        new() { Id = "ban", Label = "Ban", Usage = "17 days reason", Group = Bans, RequiredLevel = SeniorModerator },
        new() { Id = "iban", Label = "Ban for good", Usage = "17 reason", Group = Bans, RequiredLevel = EAdminLevel.Admin },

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

    public static AdminTeleportConfig Teleports { get; } = new()
    {
        Categories =
        [
            Category(EAdminTeleportCategory.Fraction, "hospital", "police", "jail", "media", "army", "gang"),
            Category(EAdminTeleportCategory.Jobs, "taxi", "truck", "store", "farm", "fish", "port"),
            Category(EAdminTeleportCategory.Business, "shop", "clothes", "boutique", "mask", "barber", "cars", "gas_station", "gunshop"),
            Category(EAdminTeleportCategory.Other, "spawn", "townhall", "bank", "licence", "realtor", "house", "mark"),
        ],
    };

    private static AdminCommandDef Typed(string word, string usage, EAdminLevel level, params string[] aliases) => new()
    {
        Id = word, Usage = usage, DescriptionKey = DescriptionOf(word), Group = EAdminCommandGroup.Console, RequiredLevel = level, Aliases = aliases,
    };

    internal static string DescriptionOf(string word) => $"_adminCommand_{word}";

    private static AdminTeleportCategoryEntry Category(EAdminTeleportCategory category, params string[] kinds) => new(category, LabelKey: $"_adminTeleport{category}")
    {
        Points = [.. Places.All.Where(place => kinds.Contains(place.Kind))
            .Select(static place => new AdminTeleportPointEntry(new(place.Position.X, 0, place.Position.Y), NameKey: $"_place_{place.Id}"))],
    };
}
