using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.UI;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.ControlConfig;

/// <summary>Tunes a car while its driver sits in it. Everything stays in this client's memory.</summary>
public sealed class CarControlsManager(IViewService views, IVehicleConfigService configs, IVehicleInteractionService vehicles)
    : Presenter<CarControlsView>(views.GetViewProvider<CarControlsViewProvider>())
{
    private ControlConfig? _controls; // of the open car's model, when it has one
    private GameObject? _mark; // stands at the centre of mass while it is shown
    private Car? _car; // null while the screen is closed

    public bool IsOpened => Screen.IsReady;

    public void Open(Car car)
    {
        _car = car;
        _controls = configs.GetModelConfig(car.CarModel.ModelId).ControlConfig as ControlConfig;
        Screen.Show();
        View?.Inspect(_controls);
    }

    public void Close()
    {
        Screen.Hide();
        (_car, _controls) = (null, null);
    }

    public override void Dispose()
    {
        base.Dispose();
        _mark?.Destroy();
    }

    protected override void Attach(CarControlsView view)
    {
        view.ApplyPerformed += Apply;
        view.ClosePerformed += ApplyAndClose;
        view.ComPerformed += ToggleMark;
        view.ResetPerformed += Reset;
        vehicles.Exited += Close;
        view.Inspect(_controls);
    }

    protected override void Detach(CarControlsView view)
    {
        view.ApplyPerformed -= Apply;
        view.ClosePerformed -= ApplyAndClose;
        view.ComPerformed -= ToggleMark;
        view.ResetPerformed -= Reset;
        vehicles.Exited -= Close;
    }

    private void Apply()
    {
        if (_car is { IsDestroyed: false } && _controls is not null)
            ControlDataUtils.SetCarControlData(_car.Controller, _controls.Data);
    }

    private void ApplyAndClose()
    {
        Apply();
        Close();
    }

    /// <summary>The car is as before until the next <see cref="Apply"/>.</summary>
    private void Reset()
    {
        if (_controls is null)
            return;

        _controls.Data = CarControlData.Default;
        View?.Inspect(_controls);
    }

    private void ToggleMark()
    {
        if (_mark is not null)
        {
            _mark.Destroy();
            _mark = null;
        }
        else if (_car is { IsDestroyed: false })
        {
            _mark = CreateMark();
            _mark.Transform.LocalPosition = _car.Controller.Handling.CenterOfMass;
            _car.Object.Add(_mark);
        }
    }

    /// <summary>A ball on a pole that is seen above the roof.</summary>
    private static GameObject CreateMark()
    {
        var shape = new MeshBuilder();
        shape.Ellipsoid(Vector3.Zero, new(0.12f));
        shape.Cylinder(Vector3.Zero, new(0, 2.5f, 0), 0.02f, 0.02f);
        var mark = new GameObject("CenterOfMass");
        mark.Add(new MeshRenderer(shape.ToMesh("CenterOfMass"), [new("CenterOfMass") { Emission = Color.FromHex("FFB03A") }]));
        return mark;
    }
}
