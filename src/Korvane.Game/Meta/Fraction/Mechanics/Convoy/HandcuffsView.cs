using Korvane.Game.Core.Player;
using Korvane.Game.Core.Weapon.System;

namespace Korvane.Game.Meta.Fraction.Mechanics.Convoy;

/// <summary>The handcuffs on a player's hands, and the hands behind the back.</summary>
internal sealed class HandcuffsView(IPlayer player, Func<GameObject> build)
{
    private readonly HandHold _hand = new(player.Transform.Object.Get<PlayerPropSlots>(), EHandUse.Activity);
    private GameObject? _model; // null until the hands have arrived there
    private bool _isOn;

    public void PutOn(bool atOnce)
    {
        if (_isOn || player.IKService.HandcuffsIK is not { } hands)
            return;

        _isOn = true;
        player.NetworkSystems.Get<INetworkWeaponSystem>()?.ClientRemoveWeaponImmediately(); // or it would let go of the arms afterwards
        _hand.Take(EPropSlot.RightHand);
        if (atOnce)
            hands.AddImmediately(Lock);
        else
            hands.Add(Lock);
    }

    public void Remove(bool atOnce)
    {
        if (!_isOn || player.IKService.HandcuffsIK is not { } hands)
            return;

        _isOn = false;
        _hand.GiveBack();
        _model?.Destroy();
        _model = null;
        if (atOnce)
            hands.RemoveImmediately();
        else
            hands.Remove();
    }

    private void Lock()
    {
        if (_isOn && _model is null) // they may have come off on the way
            player.IKService.HandcuffsIK!.HandSpawnPoint.Object.Add(_model = build());
    }
}
