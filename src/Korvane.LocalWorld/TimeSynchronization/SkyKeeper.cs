/*
 * Keeps the sky object that players see in step with CityClock. OnScopeStart spawns it, and Update
 * copies the clock's day part to it; the commands that set time or speed change only the clock,
 * once rights allow it, and leave the sending to Update.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.TimeSynchronization;

/// <summary>Moves the sun by the city's clock.</summary>
public sealed class SkyKeeper(CityClock clock, NetworkServer server, WorldPlayers players, StaffRights rights) : ISkySystemCommands, IScopeStart, IUpdate
{
    private const float SecondsBetweenUpdates = 1;

    private SkySystem _sky = null!; // stands from the start of the scope on
    private float _sinceUpdate, _seen; // the latter in the last frame

    public void OnScopeStart()
    {
        _sky = server.Spawn((uint)ENetworkObject.Sky, static sky => sky.Visibility = NetworkVisibility.Shown).Object.Get<SkySystem>();
        _sky.Server.Time = clock.DayPart;
    }

    public void Update(float delta)
    {
        _sinceUpdate += delta;
        var (time, before) = (clock.DayPart, _seen);
        _seen = time;
        // A running clock is sent about once a second. A stopped one is sent only in a frame where
        // its time differs from the last one seen, as when somebody has set it; _seen is therefore
        // stored before the return.
        if (clock.Speed == 0 ? time == before : _sinceUpdate < SecondsBetweenUpdates)
            return; // while it stands, somebody may look at a light of their own until it is set

        _sinceUpdate = 0;
        _sky.Server.Time = time;
    }

    public void CmdSetTime(SkySystem sky, float time, ClientConnection sender)
    {
        // The clock keeps only the fraction of a day, so 1.25 becomes 0.25.
        if (float.IsFinite(time) && rights.TryUse(sender, "time", string.Create(CultureInfo.InvariantCulture, $"{time:0.###}")))
            clock.DayPart = time;
    }

    public void CmdSetAutomaticTime(SkySystem sky, bool isAutomatic, ClientConnection sender)
    {
        if (rights.TryUse(sender, "clock", isAutomatic ? "goes" : "stands"))
            clock.Speed = isAutomatic ? CityClock.NormalSpeed : 0;
    }

    public void CmdSetTimeStep(SkySystem sky, int stepMultiplier, ClientConnection sender)
    {
        // The number is the speed itself, in city seconds per second: 60 is the normal pace and 0
        // stops the clock.
        if (rights.TryUse(sender, "clock", $"x{stepMultiplier}"))
            clock.Speed = stepMultiplier;
    }

    public void CmdRequestOnline(SkySystem sky, ClientConnection sender)
    {
        if (sender.Player().AdminLevel >= EAdminLevel.HeadAdmin)
            sky.Server.TargetResponseOnline(sender, players.All.Count);
    }
}
