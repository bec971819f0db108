using Korvane.Game.Core.Admin;
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.LocalWorld.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.TimeSynchronization;

/// <summary>Moves the sun by the city's clock.</summary>
public sealed class SkyKeeper(CityClock clock, NetworkServer server, WorldPlayers players) : ISkySystemCommands, IScopeStart, IUpdate
{
    private const float SecondsBetweenUpdates = 1;

    private SkySystem _sky = null!; // stands from the start of the scope on
    private float _sinceUpdate;

    public void OnScopeStart()
    {
        _sky = server.Spawn((uint)ENetworkObject.Sky, static sky => sky.Visibility = NetworkVisibility.Shown).Object.Get<SkySystem>();
        _sky.Server.Time = clock.DayPart;
    }

    public void Update(float delta)
    {
        _sinceUpdate += delta;
        if (_sinceUpdate < SecondsBetweenUpdates)
            return;

        _sinceUpdate = 0;
        _sky.Server.Time = clock.DayPart;
    }

    public void CmdSetTime(SkySystem sky, float time, ClientConnection sender)
    {
        if (IsHeadAdmin(sender) && float.IsFinite(time))
            clock.DayPart = time;
    }

    public void CmdSetAutomaticTime(SkySystem sky, bool isAutomatic, ClientConnection sender)
    {
        if (IsHeadAdmin(sender))
            clock.Speed = isAutomatic ? CityClock.NormalSpeed : 0;
    }

    public void CmdSetTimeStep(SkySystem sky, int stepMultiplier, ClientConnection sender)
    {
        if (IsHeadAdmin(sender))
            clock.Speed = Math.Max(stepMultiplier, 0);
    }

    public void CmdRequestOnline(SkySystem sky, ClientConnection sender)
    {
        if (IsHeadAdmin(sender))
            sky.Server.TargetResponseOnline(sender, players.All.Count);
    }

    private static bool IsHeadAdmin(ClientConnection sender) => sender.Player().AdminLevel >= EAdminLevel.HeadAdmin;
}
