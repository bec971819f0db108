/*
 * Decides which input maps are on from two records: the wishes in _desired and the owners in
 * _blockers. Toggles and blocks change these records and then call ApplyState, which alone
 * switches a map. Before Initialize has made the maps, ApplyState finds none and returns, yet
 * blocks are kept and take hold once the maps exist.
 */
using System.Diagnostics.CodeAnalysis;
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

public sealed class InputService(InputSystem input, Clock clock) : IInputService, IDisposable
{
    /// <summary>
    /// The order must match the array in Initialize, because Zip pairs them by position. A map
    /// under the wrong interface would fail the cast in TryGetInputMap and seem not to exist.
    /// </summary>
    private static readonly Type[] AllInputMapTypes =
    [
        typeof(IUIInputMap), typeof(ICameraInputMap), typeof(IPlayerInputMap), typeof(ISharedInputMap),
        typeof(IVoiceInputMap), typeof(IDevInputMap), typeof(IVehicleInputMap), typeof(IAdminInputMap),
    ];

    private readonly Dictionary<Type, BaseInputMap> _inputMaps = [];
    private readonly HashSet<Type> _desired = [];
    /// <summary>
    /// Owners are compared by reference, so two equal objects hold separate blocks.
    /// </summary>
    private readonly Dictionary<Type, HashSet<object>> _blockers =
        AllInputMapTypes.ToDictionary(type => type, _ => new HashSet<object>(ReferenceEqualityComparer.Instance));
    private readonly object _allInputsBlockOwner = new();

    public bool IsInitialized => _inputMaps.Count > 0;

    public event Action? Initialized;

    public void Initialize()
    {
        // All are made before the first one counts, so a missing action leaves the service as it was.
        BaseInputMap[] maps =
        [
            new UIInputMap(input), new CameraInputMap(input), new PlayerInputMap(input), new SharedInputMap(input),
            new VoiceInputMap(input), new DevInputMap(input, clock), new VehicleInputMap(input), new AdminInputMap(input),
        ];
        foreach (var (type, map) in AllInputMapTypes.Zip(maps))
        {
            _inputMaps.Add(type, map);
            SetDesired(type, map.IsActive); // what was wanted before the map existed gives way to its own state
        }

        // Subscribers can already fetch the maps here. The UI map is wanted only afterwards, which
        // overrides a wish they state for it.
        Initialized?.Invoke();
        ToggleInputMap<IUIInputMap>(true);
    }

    public void Dispose()
    {
        foreach (var map in _inputMaps.Values)
            map.Dispose();
    }

    public bool TryGetInputMap<T>([NotNullWhen(true)] out T? inputMap) where T : class, IInputMap
    {
        inputMap = _inputMaps.GetValueOrDefault(typeof(T)) as T;
        return inputMap is not null;
    }

    public void ToggleInputMap<T>(bool isActive) where T : class, IInputMap => SetDesired(typeof(T), isActive);

    public void ToggleAllInputs(bool isActive)
    {
        if (isActive)
            RemoveInputBlock(_allInputsBlockOwner);
        else
            AddInputBlock(_allInputsBlockOwner, AllInputMapTypes);
    }

    /// <summary>
    /// Blocks add up: an owner that calls twice with different types holds both sets, and one
    /// RemoveInputBlock lifts them together.
    /// </summary>
    public void AddInputBlock(object owner, IReadOnlyList<Type> inputMapTypes)
    {
        foreach (var type in inputMapTypes)
        {
            _blockers.GetValueOrDefault(type)?.Add(owner);
            ApplyState(type);
        }
    }

    public void RemoveInputBlock(object owner)
    {
        foreach (var type in AllInputMapTypes)
        {
            if (_blockers[type].Remove(owner))
                ApplyState(type);
        }
    }

    private void SetDesired(Type type, bool isActive)
    {
        if (isActive)
            _desired.Add(type);
        else
            _desired.Remove(type);
        ApplyState(type);
    }

    private void ApplyState(Type type)
    {
        if (!_inputMaps.TryGetValue(type, out var map))
            return;

        // With two owners blocking a wanted map, removing one leaves a count of 1 and the map off;
        // removing the other turns it on.
        var isActive = _desired.Contains(type) && _blockers[type].Count == 0;
        if (isActive != map.IsActive)
            map.SetActive(isActive);
    }
}
