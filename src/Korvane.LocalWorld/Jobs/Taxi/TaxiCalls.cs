using System.Numerics;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Who waits for a taxi, as the drivers see it who look at the list.</summary>
public sealed class TaxiCalls(Kerbs kerbs, RandomSource random, Clock time)
{
    private const int Fewest = 3, Most = 5, Tries = 4;
    private const float WaitSeconds = 300, PlayerWaitSeconds = 45, Nearest = 150, Farthest = 550, OutOfTheWay = 2500; // metres

    private readonly List<TaxiCall> _open = [], _taken = [];
    private readonly HashSet<WorldPlayer> _listeners = [];
    private uint _lastId;

    internal TaxiCall? Find(uint id) => _open.Find(call => call.Id == id);

    public bool WaitsFor(WorldPlayer caller) => _open.Exists(call => call.Caller == caller);

    public void Listen(WorldPlayer driver)
    {
        _listeners.Add(driver);
        driver.Get<NetworkTaxiJobProvider>().Server.TargetSendCalls([.. _open.Select(static call => call.Data)]);
    }

    public void StopListening(WorldPlayer driver) => _listeners.Remove(driver);

    /// <summary>Whoever begins has a choice at once.</summary>
    public void FillFor(WorldPlayer driver)
    {
        while (_open.Count < Fewest)
            Open(ChooseKerb(driver.Place), caller: null);
    }

    /// <summary>Somebody new calls.</summary>
    public void GoOn(WorldPlayer[] drivers)
    {
        if (drivers.Length > 0 && _open.Count < Most)
            Open(ChooseKerb(random.Pick(drivers).Place), caller: null);
    }

    /// <summary>One that nobody has taken for too long; null without any.</summary>
    internal TaxiCall? CloseLate()
    {
        for (var i = 0; i < _open.Count; i++)
        {
            var call = _open[i];
            if (call.Until >= time.RealTime)
                continue;

            Close(call);
            return call;
        }

        return null;
    }

    /// <param name="caller">Null for one of those who live here.</param>
    public void Open(Kerb kerb, WorldPlayer? caller) => Open(new(++_lastId, kerb, caller));

    /// <summary>Also again, when a driver has changed their mind.</summary>
    internal void Open(TaxiCall call)
    {
        call.Until = time.RealTime + (call.Caller is null ? WaitSeconds : PlayerWaitSeconds);
        _open.Add(call);
        foreach (var driver in _listeners)
            driver.Get<NetworkTaxiJobProvider>().Server.TargetCallAdded(call.Data);
    }

    /// <summary>Its driver goes on seeing it in the list, so nobody else calls from there.</summary>
    internal void Remember(Fare fare)
    {
        _taken.Add(fare.Call);
        fare.Ended += () => _taken.Remove(fare.Call);
    }

    internal void Close(TaxiCall call)
    {
        _open.Remove(call);
        foreach (var driver in _listeners)
            driver.Get<NetworkTaxiJobProvider>().Server.TargetCallRemoved(call.Id);
    }

    /// <summary>
    /// Before a place with a name, so that drivers know where they are needed: some way off where few are near, as in the port, and
    /// anywhere where there is none. If possible, no two calls read alike.
    /// </summary>
    private Kerb ChooseKerb(Vector2 driver)
    {
        var places = Places.All.Where(place => place.Name.Length > 0 && Vector2.Distance(place.Position, driver) is > Nearest and < OutOfTheWay).ToArray();
        random.Shuffle(places);
        foreach (var place in places.OrderBy(place => Math.Max(Farthest, Vector2.Distance(place.Position, driver))))
        {
            var kerb = kerbs.Near(place.Position);
            if (IsBefore(place, kerb) && IsNew(kerb))
                return kerb;
        }

        var found = kerbs.Around(driver, Nearest, Farthest);
        for (var tries = Tries; tries > 0 && !IsNew(found); tries--)
            found = kerbs.Around(driver, Nearest, Farthest);
        return found;
    }

    private bool IsNew(Kerb kerb)
    {
        var name = NameOf(kerb);
        return name is not null && !_open.Concat(_taken).Any(call => NameOf(call.Kerb) == name); // on a mole nobody waits
    }

    /// <summary>As drivers read it in their list.</summary>
    private static string? NameOf(Kerb kerb) =>
        Places.All.FirstOrDefault(place => place.Name.Length > 0 && IsBefore(place, kerb))?.Name ?? Districts.At(PointOf(kerb))?.Name;

    private static bool IsBefore(Place place, Kerb kerb)
    {
        var aside = Vector2.Abs(PointOf(kerb) - place.Position);
        return Math.Max(aside.X, aside.Y) < place.Reach;
    }

    private static Vector2 PointOf(Kerb kerb) => new(kerb.Road.X, kerb.Road.Z);
}
