using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;

namespace Korvane.LocalWorld.Admin;

/// <summary>The talk of the staff, and what the console answers to one of them.</summary>
public sealed class StaffChat(WorldPlayers players, Clock time)
{
    private const int MostKept = 100, LongestNotice = 160;

    private readonly Queue<AdminChatMessage> _history = new();

    public AdminChatMessage[] Read() => [.. _history];

    public void Send(WorldPlayer sender, string text)
    {
        var message = new AdminChatMessage(Now(), $"{sender}", "", text, "", []);
        _history.Enqueue(message);
        if (_history.Count > MostKept)
            _history.Dequeue();
        foreach (var admin in players.All.Where(static player => player is { Object: not null, AdminLevel: > EAdminLevel.None }))
            Push(admin, message);
    }

    /// <summary>What the console has to say to one of them: a line as a notice, more of it in their chat.</summary>
    public void Answer(WorldPlayer admin, EAdminCommandResult result, string reply)
    {
        if (admin.AdminLevel == EAdminLevel.None || reply is "" or "Done")
            return;

        if (reply.Length > LongestNotice)
            Push(admin, new(Now(), "Console", "", reply, "", []));
        else
            admin.Notify(new NotificationData(result == EAdminCommandResult.Success ? ENotificationType.Log : ENotificationType.Error, reply, isLocalized: false));
    }

    private string Now() => time.UtcNow.ToLocalTime().ToString("HH:mm", CultureInfo.InvariantCulture);

    private static void Push(WorldPlayer admin, AdminChatMessage message) => admin.Get<NetworkAdminProvider>().Server.TargetPushAdminChat(message);
}
