using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.Customization.Uniform;
using Quillon.Network;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>What a player looks like.</summary>
public interface ICustomizationBehaviour : INetworkSystem
{
    IReadOnlyDictionary<EGeometry, ItemData> Clothes { get; }
    string? BodySkinId { get; }

    /// <summary>On this client.</summary>
    bool IsHidden { get; }

    /// <summary>Hides the player on this client only, for example while trying on clothes.</summary>
    void SetLocalModelHidden(bool isHidden);

    /// <summary>Hides the player on this client only, while the camera shows somebody close by.</summary>
    void SetInTheWay(bool isInTheWay);

    /// <summary>By the name of a <see cref="UniformMapConfig"/>.</summary>
    void SetUniform(string uniformId);

    /// <summary>Goes over the player's own clothes.</summary>
    void SetUniform(UniformSetData? uniform);

    void RemoveUniform();

    /// <summary>Hides the player from everybody, and nothing bumps into them.</summary>
    void SetModelHidden(bool isHidden);
}

/// <inheritdoc cref="ICustomizationBehaviour"/>
public sealed partial class CustomizationBehaviour : NetworkComponent, ICustomizationBehaviour
{
    /// <summary>Filled by the server.</summary>
    public readonly SyncDictionary<EGeometry, ItemData> Worn = new();

    private bool _isHiddenHere, _isInTheWay;
    private int? _layerBefore; // while nothing bumps into the hidden player

    /// <summary>Something else is worn, or the skin has changed.</summary>
    public event Action? LookChanged;

    public event Action<bool>? HiddenChanged;

    [SyncVar(nameof(OnBodyChanged))] public partial string? BodySkinId { get; private set; }
    [SyncVar(nameof(OnModelHiddenChanged))] public partial bool IsModelHidden { get; private set; }

    public IReadOnlyDictionary<EGeometry, ItemData> Clothes => Worn;
    public bool IsHidden => IsModelHidden || _isHiddenHere || _isInTheWay;

    public void SetLocalModelHidden(bool isHidden)
    {
        if (isHidden == _isHiddenHere)
            return;

        _isHiddenHere = isHidden;
        HiddenChanged?.Invoke(IsHidden);
    }

    public void SetInTheWay(bool isInTheWay)
    {
        if (isInTheWay == _isInTheWay)
            return;

        _isInTheWay = isInTheWay;
        HiddenChanged?.Invoke(IsHidden);
    }

    [ServerOnly] public partial void SetUniform(string uniformId);
    [ServerOnly] public partial void SetUniform(UniformSetData? uniform);
    [ServerOnly] public partial void RemoveUniform();
    [ServerOnly] public partial void SetModelHidden(bool isHidden);

    protected override void OnStartClient() => Worn.Changed += OnWornChanged;
    protected override void OnStopClient() => Worn.Changed -= OnWornChanged;

    private void OnWornChanged(SyncDictionaryOperation operation, EGeometry part, ItemData old, ItemData item) => LookChanged?.Invoke();
    private void OnBodyChanged(string? old, string? skin) => LookChanged?.Invoke();

    private void OnModelHiddenChanged(bool old, bool isHidden)
    {
        var player = Object.Get<IPlayer>();
        if (isHidden && _layerBefore is null)
        {
            _layerBefore = Object.Layer;
            player.SetLayer(Layers.PlayerNoCollide);
        }
        else if (!isHidden && _layerBefore is { } layer)
        {
            _layerBefore = null;
            player.SetLayer(layer);
        }

        HiddenChanged?.Invoke(IsHidden);
    }
}
