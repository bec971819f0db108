using Korvane.Game.Core.Data;
using Korvane.Game.Core.Vehicle.Model;

namespace Korvane.Game.Core.Vehicle.RaceTrack;

/// <param name="Results">Seconds of the race, by the speed that was reached then.</param>
public sealed record RaceResult(CarIdRef IdRef, IReadOnlyDictionary<float, float> Results);

/// <summary>
/// A test bench for whoever tunes cars: all of them go flat out along the track's forward axis, and it notes when each
/// reaches which speed. Nothing of it is sent anywhere.
/// </summary>
public sealed class RaceTrackBehaviour : Component, IUpdate
{
    /// <summary>Metres from the track's origin to the start line, and from one car to the next.</summary>
    public float StartOffset { get; init; } = 10;

    public float Offset { get; init; } = 5;

    /// <summary>km/h, in the order in which they are waited for.</summary>
    public IReadOnlyList<float> TargetSpeeds { get; init; } = [100];

    /// <summary>The models to test.</summary>
    public IReadOnlyList<CarIdRef> VehicleRefs { get; init; } = [];

    public bool IsRacing { get; private set; }

    /// <summary>Seconds of racing; a pause doesn't count.</summary>
    public float Time { get; private set; }

    public List<IVehicleRaceHandler> Handlers { get; } = [];
    public List<RaceResult> Results { get; } = [];

    /// <summary>Begins anew, with a car of each model.</summary>
    /// <param name="bring">Gets one to its place on the start line, with its engine running. Only a server can make cars.</param>
    public void PrepareRace(Func<CarIdRef, PointData, Car> bring)
    {
        Clear();
        foreach (var (lane, model) in VehicleRefs.Index())
        {
            var place = new PointData(Transform.ToWorldPoint(new(lane * Offset, 0, StartOffset)), Transform.Rotation);
            Handlers.Add(new CarRaceHandler(model, bring(model, place), TargetSpeeds));
        }
    }

    public void Clear()
    {
        StopRace();
        Handlers.Clear();
        Results.Clear();
        Time = 0;
    }

    public void StartRace() => Race(true);
    public void ResumeRace() => Race(true);
    public void StopRace() => Race(false);
    public void PauseRace() => Race(false);

    /// <summary>Fills <see cref="Results"/> with what is known so far.</summary>
    public void GetResults()
    {
        Results.Clear();
        Results.AddRange(Handlers.Select(static handler => new RaceResult(handler.IdRef, handler.Results)));
    }

    public void Update(float delta)
    {
        if (!IsRacing)
            return;

        foreach (var handler in Handlers)
        {
            handler.UpdateInput();
            handler.CheckTargetSpeeds(Time);
        }

        Time += delta;
    }

    private void Race(bool isRacing)
    {
        IsRacing = isRacing;
        foreach (var handler in Handlers)
            handler.ToggleInput(isRacing);
    }
}
