using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Quillon.Rendering;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.PaintColor;

public sealed record VehiclePaintServiceConfig
{
    public Material VehiclePaintReflectiveMaterial { get; init; } = new("VehiclePaint_Reflective") { Smoothness = 0.97f };
}

/// <summary>Lets the player's own vehicle shine, if the player likes that.</summary>
public sealed class VehiclePaintService : IScopeStart, IDisposable
{
    private readonly IOtherSettingsService _settings;
    private readonly IVehicleInteractionService _vehicles;
    private VehiclePaintServiceConfig _config = new();

    public VehiclePaintService(IConfigService configs, IOtherSettingsService settings, IVehicleInteractionService vehicles)
    {
        (_settings, _vehicles) = (settings, vehicles);
        configs.GetOnGameScopeLoaded<VehiclePaintServiceConfig>(config => _config = config);
    }

    public void OnScopeStart()
    {
        _settings.VehicleReflectiveChanged += OnSettingChanged;
        _vehicles.Entered += Polish;
        _vehicles.Exited += Dull;
    }

    public void Dispose()
    {
        _settings.VehicleReflectiveChanged -= OnSettingChanged;
        _vehicles.Entered -= Polish;
        _vehicles.Exited -= Dull;
    }

    private void OnSettingChanged(bool isOn)
    {
        if (!_vehicles.InVehicle)
            return;

        if (isOn)
            Polish();
        else
            Dull();
    }

    private void Polish()
    {
        if (_settings.UseVehicleReflective)
            _vehicles.Vehicle!.Model.Paint.EnableReflectivePaint(_config.VehiclePaintReflectiveMaterial);
    }

    private void Dull() => _vehicles.Vehicle?.Model.Paint.DisableReflectivePaint();
}
