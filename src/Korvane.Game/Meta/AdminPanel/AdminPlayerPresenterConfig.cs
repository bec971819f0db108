using Korvane.Game.Core.Admin;
using Korvane.Game.Meta.Licenses;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Groups of buttons in the player tab. Those of the console have none.</summary>
public enum EAdminCommandGroup : byte
{
    Teleport = 0,
    Functions = 1,
    Punishments = 2,
    Removal = 3,
    Other = 4,
    Bans = 5,
    Console = 6,
}

/// <summary>All commands of the staff, and the licences that they can hand out.</summary>
public sealed record AdminPlayerPresenterConfig
{
    public AdminCommandsConfig CommandTable { get; init; } = new();
    public LicensesConfig Licenses { get; init; } = new();

    public IReadOnlyList<AdminCommandDef> Commands => CommandTable.Commands;
}
