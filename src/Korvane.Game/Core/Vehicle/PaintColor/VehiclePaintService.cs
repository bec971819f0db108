/*
 * Switches the reflective paint of the vehicle that the player is in. Entering, leaving and a
 * change of the setting all end in Polish or Dull, which pass the work to the VehiclePaint of the
 * current vehicle. No state is kept here.
 */
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Quillon.Rendering;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.PaintColor;

public sealed record VehiclePaintServiceConfig
{
    /// <summary>
    /// Only a template: VehiclePaint copies it before setting a colour, so vehicles don't tint one
    /// another.
    /// </summary>
    public Material VehiclePaintReflectiveMaterial { get; init; } = new("VehiclePaint_Reflective") { Smoothness = 1 };
}

/// <summary>Lets the player's own vehicle shine, if the player likes that.</summary>
public sealed class VehiclePaintService(
    GameConfig<VehiclePaintServiceConfig> config, IOtherSettingsService settings,
    IVehicleInteractionService vehicles)
    : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        settings.UseVehicleReflectiveChanged += OnSettingChanged;
        vehicles.Entered += Polish;
        vehicles.Exited += Dull;
    }

    public void Dispose()
    {
        settings.UseVehicleReflectiveChanged -= OnSettingChanged;
        vehicles.Entered -= Polish;
        vehicles.Exited -= Dull;
    }

    private void OnSettingChanged(bool isOn)
    {
        if (!vehicles.InVehicle)
            return;

        if (isOn)
            Polish();
        else
            Dull();
    }

    private void Polish()
    {
        // Entered leads here directly, so the setting has to be checked here too.
        if (settings.GetValue(EOtherSettingsToggleType.UseVehicleReflective))
            vehicles.Vehicle!.Model.Paint.EnableReflectivePaint(config.Value.VehiclePaintReflectiveMaterial);
    }

    /// <summary>
    /// Without a vehicle nothing happens, and paint that isn't reflective ignores the call.
    /// </summary>
    private void Dull() => vehicles.Vehicle?.Model.Paint.DisableReflectivePaint();
}
