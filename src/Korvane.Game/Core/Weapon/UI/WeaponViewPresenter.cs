/*
 * Passes the player's keys straight to WeaponInteractionService and brings that service's events
 * to the HUD. The indicator, the buttons and the crosshair are separate views that may arrive at
 * different times, so each is filled from the service's present state when it appears and by
 * events after that. OnScopeStart subscribes and Dispose undoes it.
 */
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Weapon.UI;

/// <summary>Joins the player's keys, the weapon and what the HUD shows of it: buttons, picture, rounds and crosshair.</summary>
public sealed class WeaponViewPresenter : Presenter<PlayerIndicatorView>
{
    private readonly WeaponInteractionService _service;
    private readonly IPlayerInputMap _input;
    private readonly ActionInputViewProvider _actions;
    private readonly CrosshairViewProvider _crosshair;
    private readonly ItemIconsLoader _icons;
    private int _load; // counts the pictures that were asked for: only the last one is shown

    public WeaponViewPresenter(IViewService views, IInputService input, WeaponInteractionService service, IAssetProvider assets)
        : base(views.GetViewProvider<PlayerIndicatorsViewProvider>())
    {
        (_service, _input, _icons) = (service, input.GetInputMap<IPlayerInputMap>(), new(assets));
        (_actions, _crosshair) = (views.GetViewProvider<ActionInputViewProvider>(), views.GetViewProvider<CrosshairViewProvider>());
    }

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // Each handler added from here on needs its counterpart in Dispose, or the input map and
        // the service would go on calling a presenter that has ended.
        _input.SwitchPerformed += _service.SwitchWeapon;
        _input.ReloadPerformed += _service.RequestReload;
        _input.AimPerformed += _service.ToggleAim;
        _input.ActionPerformed += _service.ToggleFire;
        _actions.Ready += ShowButtons;
        _crosshair.Ready += ShowCrosshair;
        _service.WeaponChanged += OnWeaponChanged;
        _service.AmmoChanged += ShowAmmo;
        _service.EnemySpotted += ToggleCrosshairColor;
    }

    public override void Dispose()
    {
        base.Dispose();
        _input.SwitchPerformed -= _service.SwitchWeapon;
        _input.ReloadPerformed -= _service.RequestReload;
        _input.AimPerformed -= _service.ToggleAim;
        _input.ActionPerformed -= _service.ToggleFire;
        _actions.Ready -= ShowButtons;
        _crosshair.Ready -= ShowCrosshair;
        _service.WeaponChanged -= OnWeaponChanged;
        _service.AmmoChanged -= ShowAmmo;
        _service.EnemySpotted -= ToggleCrosshairColor;
        _icons.ReleaseAll();
    }

    /// <summary>
    /// Changes raised before there was a view went nowhere, so the present weapon is shown now.
    /// </summary>
    protected override void Attach(PlayerIndicatorView view) => ShowWeapon(_service.Weapon);

    protected override void Detach(PlayerIndicatorView view)
    {
    }

    /// <summary>
    /// The buttons and the round counts are read from the service, not from the argument, so the
    /// service must already hold the new weapon when it raises the event.
    /// </summary>
    private void OnWeaponChanged(IWeapon? weapon)
    {
        ShowButtons();
        ShowWeapon(weapon);
        if (weapon is null)
            _crosshair.Hide();
        else
            _crosshair.Show();
    }

    private void ShowButtons()
    {
        _actions.View?.ChangeActionIcon(_service.HasWeapon ? EActionSpriteType.Bullet : EActionSpriteType.Fist);
        _actions.View?.DisplayAim(_service.HasWeapon);
    }

    private void ShowWeapon(IWeapon? weapon)
    {
        ShowAmmo(weapon?.Ammo.Normalized ?? 0);
        // The number goes up even for an empty hand, so that a picture still loading for the
        // weapon just put away can't appear afterwards.
        ShowIconAsync(weapon, ++_load).Forget();
    }

    private async Task ShowIconAsync(IWeapon? weapon, int load)
    {
        // The pistol stands in only for a weapon whose own picture is missing; without a weapon
        // the icon is null.
        var icon = weapon is null ? null : await _icons.LoadIconAsync(weapon.ItemConfig) ?? Icons.Get(MaterialIconKind.Pistol);
        // If picture 1 arrives after picture 2 was asked for, 1 no longer equals _load and is
        // dropped.
        if (load == _load)
            View?.SetWeaponIndicator(icon);
    }

    private void ShowAmmo(float share) =>
        View?.SetWeaponAmmo(share, (uint)(_service.Weapon?.Ammo.Count ?? 0), (uint)(_service.Weapon?.Config.Capacity ?? 0));

    /// <summary>
    /// The enemy may have been spotted before the crosshair was ready, so the colour comes from the
    /// state and not from the next event.
    /// </summary>
    private void ShowCrosshair() => ToggleCrosshairColor(_service.IsEnemySpotted);
    private void ToggleCrosshairColor(bool isSpotted) => _crosshair.View?.UpdateCrosshairColor(isSpotted);
}
