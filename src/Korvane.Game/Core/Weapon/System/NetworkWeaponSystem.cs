using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Weapon.Animation;
using Quillon.Network;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>The weapon in a player's hand, as the server says.</summary>
public interface INetworkWeaponSystem : INetworkSystem
{
    /// <summary>On this client it is in the hand.</summary>
    bool HasWeapon { get; }

    event Action? WeaponChanged;

    /// <summary>Frees the hands without an animation, if there is a weapon in them.</summary>
    void ClientRemoveWeaponImmediately();
}

/// <inheritdoc cref="INetworkWeaponSystem"/>
public sealed partial class NetworkWeaponSystem : NetworkComponent, INetworkWeaponSystem
{
    private WeaponState? _body; // null where players have none
    private uint _shown;

    public event Action? WeaponChanged;

    /// <summary>Of the item; 0 for none.</summary>
    [SyncVar(nameof(OnWeaponIdChanged))] public partial uint WeaponId { get; private set; }

    public bool HasWeapon => _body is { HasWeapon: true };

    public void ClientRemoveWeaponImmediately() => Show(0);

    protected override void OnStartClient()
    {
        _body = Object.Find<WeaponState>();
        _body?.HandChanged += TellChange;
        Show(WeaponId);
    }

    protected override void OnStopClient() => _body?.HandChanged -= TellChange;

    private void OnWeaponIdChanged(uint old, uint id) => Show(id);

    private void Show(uint id)
    {
        if (_body is null || id == 0 && _shown == 0)
            return;

        _shown = id;
        _body.SetWeapon(id);
        WeaponChanged?.Invoke();
    }

    private void TellChange() => WeaponChanged?.Invoke();
}
