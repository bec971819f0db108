/*
 * Collects a vehicle's speed, fuel, engine, lock and driving state behind one set of properties
 * and events. Fuel, engine and locks raise events of their own, which Initialize passes on; speed,
 * brake, direction and gear changes are read from the subclass, and BatchedUpdate polls them
 * through the closures that Observe has stored. OnCreated has to run before Initialize, which
 * subscribes to the two components fetched there.
 */
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Update;

namespace Korvane.Game.Core.Vehicle.StateListener;

/// <summary>
/// Gathers the state of a vehicle from all who hold a piece of it. What changes without telling is looked at once a
/// frame, and told once at the beginning.
/// </summary>
public abstract class VehicleStateListener : Component, IVehicleStateListener, IUpdatable
{
    private readonly List<Action> _polls = [];
    private NetworkVehicle _vehicle = null!; // all are set when the vehicle is created
    private IVehicleFuel _fuel = null!;

    public abstract float Speed { get; }
    public abstract float MaxSpeed { get; }
    /// <summary>
    /// The divisor is at least 1, so a MaxSpeed of 0 does not divide by zero. 30 of 120 gives 0.25;
    /// -10 and 150 are clamped to 0 and 1.
    /// </summary>
    public float NormalizedSpeed => Math.Clamp(Speed / Math.Max(MaxSpeed, 1), 0, 1);
    public int Fuel => _fuel.LabelAmount;
    public EVehicleFuelType FuelType => _fuel.FuelType;
    public bool IsLocked => _vehicle.IsLocked;
    public bool IsInventoryLocked => _vehicle.IsInventoryLocked;
    public bool IsHoodLocked => _vehicle.IsHoodLocked;
    public bool IsEngineRunning => _vehicle.IsEngineRunning;
    public abstract bool BrakePressed { get; }
    public abstract bool DirectionReversed { get; }
    public abstract bool IsChangingGear { get; }

    public event Action<float>? SpeedChanged;
    public event Action<int>? FuelChanged;
    public event Action<bool>? EngineStateChanged;
    public event Action<bool>? LockStateChanged;
    public event Action<bool>? InventoryLockStateChanged;
    public event Action<bool>? HoodLockStateChanged;
    public event Action<bool>? BrakePressedChanged;
    public event Action<bool>? DirectionReversedChanged;
    public event Action<bool>? ChangingGearChanged;

    public virtual void Initialize()
    {
        Object.Get<IVehicle>().ClientUpdatables.Add(this);
        _fuel.AmountChanged += amount => FuelChanged?.Invoke(amount);
        _vehicle.EngineStateChanged += isOn => EngineStateChanged?.Invoke(isOn);
        _vehicle.LockStateChanged += isLocked => LockStateChanged?.Invoke(isLocked);
        _vehicle.InventoryLockStateChanged += isLocked => InventoryLockStateChanged?.Invoke(isLocked);
        _vehicle.HoodLockedStateChanged += isLocked => HoodLockStateChanged?.Invoke(isLocked);
        // Unlike the forwarded events above, these four are raised once right here. A handler
        // added after Initialize misses that first call and has to read the property.
        Observe(() => Speed, speed => SpeedChanged?.Invoke(speed));
        Observe(() => BrakePressed, isPressed => BrakePressedChanged?.Invoke(isPressed));
        Observe(() => DirectionReversed, isReversed => DirectionReversedChanged?.Invoke(isReversed));
        Observe(() => IsChangingGear, isChanging => ChangingGearChanged?.Invoke(isChanging));
    }

    public void BatchedUpdate()
    {
        // No handler may call Observe from within a poll: adding to the list while it is
        // enumerated throws.
        foreach (var poll in _polls)
            poll();
    }

    /// <summary>Tells the value now, and each change as long as the vehicle lives.</summary>
    protected void Observe<T>(Func<T> read, Action<T> changed)
    {
        var known = read();
        changed(known);
        _polls.Add(() =>
        {
            var now = read();
            // The new value is stored before the handler runs, so one that throws isn't told the
            // same value again. Floats are compared exactly: 10 to 10.001 is a change.
            if (!EqualityComparer<T>.Default.Equals(now, known))
                changed(known = now);
        });
    }

    protected override void OnCreated() =>
        (_vehicle, _fuel) = (Object.Get<NetworkVehicle>(), Object.Get<IVehicleFuel>());
}
