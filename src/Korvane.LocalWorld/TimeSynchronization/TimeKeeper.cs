/*
 * Keeps one network object in step with the city clock. The object is spawned at scope start,
 * before the first Update needs it; the console words and SetTime turn only the clock, and Update
 * carries the result to the object.
 */
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.TimeSynchronization;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.TimeSynchronization;

/// <summary>Shows everybody the same clock.</summary>
public sealed class TimeKeeper(CityClock clock, NetworkServer server, ConsoleWords words)
    : INetworkTimeRequests, IScopeStart, IUpdate
{
    private NetworkTime _time = null!; // stands from the start of the scope on

    public void OnScopeStart()
    {
        _time = server.Spawn((uint)ENetworkObject.NetworkTime, static time => time.Visibility = NetworkVisibility.Shown).Object.Get<NetworkTime>();
        words.Add("time", "time 0.5: sets the part of the day", call => clock.DayPart = call.Number(0));
        words.Add("day", "day 60: sets how many times faster than here the day goes", call => clock.Speed = call.Number(0));
    }

    public void SetTime(NetworkTime shown, DateTime time) => clock.Now = time;

    /// <summary>
    /// Compares whole minutes: from 10:15:59 to 10:16:00 it writes, from 10:15:01 to 10:15:59 it
    /// doesn't. A clock turned back differs too and is written.
    /// </summary>
    public void Update(float delta)
    {
        // Nobody sees seconds on the city's clocks.
        if (clock.Now.Ticks / TimeSpan.TicksPerMinute != _time.Time.Ticks / TimeSpan.TicksPerMinute)
            _time.Server.Time = clock.Now;
    }
}
