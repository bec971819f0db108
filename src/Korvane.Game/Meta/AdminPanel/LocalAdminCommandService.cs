using Korvane.Game.Core.Admin;
using Korvane.Game.Core.AdminNametags;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.AdminPanel.Cheats;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Commands that only concern this machine. The server never hears of them, even when they are refused.</summary>
public sealed class LocalAdminCommandService(
    ILocalPlayerProvider players, GameConfig<AdminPlayerPresenterConfig> config, AdminNametagsService nametags, PositionCheats position)
{
    public const string TeleportToMap = "tpm", Esp = "esp";

    /// <summary>True when the line names such a command, whether or not it was run.</summary>
    public bool TryExecuteInput(string line) =>
        line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var word, ..] && TryExecuteById(word);

    public bool TryExecuteById(string word)
    {
        if (config.Value.Commands.FirstOrDefault(command => command.IsCalled(word)) is not { IsLocal: true } command)
            return false;

        if (players.Player.GetAdminLevel() >= command.RequiredLevel)
            Execute(command.Id);
        return true;
    }

    private void Execute(string id)
    {
        switch (id)
        {
            case TeleportToMap:
                position.TeleportToMapTarget();
                break;
            case Esp:
                nametags.Toggle();
                break;
        }
    }
}
