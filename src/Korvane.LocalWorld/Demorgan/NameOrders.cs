using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Scopes;
using static Korvane.Game.Core.Admin.EAdminLevel;

namespace Korvane.LocalWorld.Demorgan;

/// <summary>The staff want somebody to have another name. It is chosen in prison, and the order outlives leaving.</summary>
public sealed class NameOrders(ConsoleWords words, Subjects subjects, WorldPlayers players) : IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("newname", "newname 17: in prison they have to choose another name",
            call => Ask(subjects.Named(call).Here, call.Caller?.Nickname ?? AuditLog.Terminal), Moderator);
        players.Entered += static player =>
        {
            if (player.State.Find<Renaming>() is { IsAsked: true } order)
                Ask(player, order.Admin);
        };
    }

    public static void Ask(WorldPlayer player, string admin)
    {
        var order = player.State.Get<Renaming>();
        (order.IsAsked, order.Admin) = (true, admin);
        if (player.HasEntered) // or they are asked as soon as they have
            player.Get<NetworkCommonProvider>().Server.TargetRequestNicknameChange(admin);
    }
}

/// <summary>Whether the player has been asked for another name, and by whom.</summary>
internal sealed class Renaming
{
    public bool IsAsked { get; set; }
    public string Admin { get; set; } = "";
}
