using Quillon;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.Shop;

/// <summary>On the root of a showroom. Its own camera looks instead of the player's as long as the room is there.</summary>
public sealed class VehicleShopInterior : Component
{
    private static readonly (Vector2, Vector2) s_colorPickerRect = (Vector2.Zero, new(0.72f, 1)), s_defaultRect = (Vector2.Zero, Vector2.One);

    private GameObject? _model; // the one that is shown
    private Camera? _citys; // null while it looks itself

    public required Camera Camera { get; init; }

    /// <summary>Turning it turns the vehicle that is shown.</summary>
    public required Transform ModelPlace { get; init; }

    public void SetModel(GameObject model)
    {
        if (_model is { IsDestroyed: false } before)
            before.Active = false;
        (_model = model).Active = true;
    }

    public void Rotate(float x) => ModelPlace.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(x)) * ModelPlace.LocalRotation;

    /// <summary>Leaves room at the right.</summary>
    public void SetColorPickerState() => Camera.Viewport = s_colorPickerRect;

    public void SetDefaultState() => Camera.Viewport = s_defaultRect;

    protected override void OnEnabled()
    {
        foreach (var other in Host.Get<RenderWorld>().Cameras)
        {
            if (other != Camera && other.Target is null)
                _citys = other;
        }

        _citys?.Enabled = false;
    }

    protected override void OnDisabled()
    {
        _citys?.Enabled = true;
        _citys = null;
    }
}
