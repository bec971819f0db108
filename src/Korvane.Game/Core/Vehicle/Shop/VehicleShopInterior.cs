using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.Shop;

/// <summary>On the root of a showroom. Its own camera looks instead of the player's as long as the room is there.</summary>
public sealed class VehicleShopInterior : Component
{
    private const float AsideDegrees = 8;

    /// <summary>Of the view: so many let a vehicle turn between the panels of the screen, and fewer would make small ones huge.</summary>
    private const float DegreesPerMetre = 9.6f, FewestDegrees = 37;

    private GameObject? _model; // the one that is shown
    private Camera? _citys; // null while it looks itself
    private Quaternion? _ahead; // null while it looks there

    public required Camera Camera { get; init; }

    /// <summary>Turning it turns the vehicle that is shown.</summary>
    public required Transform ModelPlace { get; init; }

    /// <param name="length">In metres.</param>
    public void SetModel(GameObject model, float length)
    {
        Camera.FieldOfView = Math.Max(length * DegreesPerMetre, FewestDegrees);
        if (_model is { IsDestroyed: false } before)
            before.Active = false;
        (_model = model).Active = true;
    }

    public void Rotate(float x) => ModelPlace.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(x)) * ModelPlace.LocalRotation;

    /// <summary>Looks a little aside, so that there is room at the right.</summary>
    public void SetColorPickerState()
    {
        _ahead ??= Camera.Transform.LocalRotation;
        Camera.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(AsideDegrees)) * _ahead.Value;
    }

    public void SetDefaultState()
    {
        Camera.Transform.LocalRotation = _ahead ?? Camera.Transform.LocalRotation;
        _ahead = null;
    }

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
