using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Network;
using Quillon;

namespace Korvane.Game.Core.Vehicle.StateListener;

/// <summary>
/// Gathers the state of a vehicle from all who hold a piece of it. What changes without telling is looked at once a
/// frame, and told once at the beginning.
/// </summary>
public abstract class VehicleStateListener : Component, IVehicleStateListener
{
    private NetworkVehicle _vehicle = null!; // all are set when the vehicle is created
    private IVehicleFuel _fuel = null!;

    public abstract float Speed { get; }
    public abstract float MaxSpeed { get; }
    public float NormalizedSpeed => Math.Clamp(Speed / Math.Max(MaxSpeed, 1), 0, 1);
    public int Fuel => _fuel.LabelAmount;
    public EVehicleFuelType FuelType => Object.Get<IVehicle>().Model.FuelType;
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
        _fuel.AmountChanged += amount => FuelChanged?.Invoke(amount);
        _vehicle.EngineStateChanged += isOn => EngineStateChanged?.Invoke(isOn);
        _vehicle.LockStateChanged += isLocked => LockStateChanged?.Invoke(isLocked);
        _vehicle.InventoryLockStateChanged += isLocked => InventoryLockStateChanged?.Invoke(isLocked);
        _vehicle.HoodLockedStateChanged += isLocked => HoodLockStateChanged?.Invoke(isLocked);
        Observe(() => Speed, speed => SpeedChanged?.Invoke(speed));
        Observe(() => BrakePressed, isPressed => BrakePressedChanged?.Invoke(isPressed));
        Observe(() => DirectionReversed, isReversed => DirectionReversedChanged?.Invoke(isReversed));
        Observe(() => IsChangingGear, isChanging => ChangingGearChanged?.Invoke(isChanging));
    }

    /// <summary>As long as the vehicle lives.</summary>
    protected void Observe<T>(Func<T> read, Action<T> changed) => Host.Tasks.Observe(read, changed, Object.LifeToken);

    protected override void OnCreated() =>
        (_vehicle, _fuel) = (Object.Get<NetworkVehicle>(), Object.Get<IVehicleFuel>());
}
