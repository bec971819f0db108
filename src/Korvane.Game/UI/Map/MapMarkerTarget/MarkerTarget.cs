/*
 * Keeps one map sign on a world object. Place and rotation are read live from the object's
 * transform and the fixed traits from the config of its kind, while icon, colour, display state
 * and description are stored here because they can differ from sign to sign. Only a new colour and
 * the end of the component raise events, so whoever changes the icon or the display state has to
 * tell the maps, as MapSystem does.
 */
using Korvane.Game.UI.Map.Configs;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapMarkerTarget;

/// <summary>Stands on the object that the maps mark. <see cref="Initialize"/> fills it before anybody else sees it.</summary>
public sealed class MarkerTarget : Component, IMapTarget
{
    private MapTargetConfig _config = null!;

    public event Action<Color>? ColorChanged;
    public event Action<IMapTarget>? Destroyed;

    public string Id { get; private set; } = "";
    public string GroupId => _config.ID;
    public bool IsImportant => _config.IsImportant;
    public bool UseDescription => _config.UseDescription;
    public string Description { get; internal set; } = "";
    internal string DescriptionKey => _config.LocalizationDescriptionKey;
    public Picture Icon { get; private set; } = null!;
    public Color IconColor { get; private set; } = Color.White;
    public Picture DescriptionIcon => _config.DescriptionIcon;
    public Vector3 Position => Transform.Position;
    public Quaternion Rotation => Transform.Rotation;
    public Vector3 EulerAngles => Transform.Euler;
    public bool IsStatic => _config.IsStatic;
    public bool IsDisplayed { get; private set; }
    public bool UseInPhone => _config.UseInPhone;
    public bool IsStackableInNavigatorByDistance => _config.IsStackableInNavigatorByDistance;

    public void Initialize(string id, MapTargetConfig config, string description)
    {
        (_config, Id, Description) = (config, id, description);
        (Icon, IconColor, IsDisplayed) = (config.MapIcon, config.Color, config.IsDisplayed);
    }

    /// <summary>
    /// Falls back to the usual map icon where the kind has no icon for that state.
    /// </summary>
    public Picture GetUnBoughtSprite() => _config.GetStateIcon(_config.UnBoughtStateName) ?? _config.MapIcon;

    public void SaveDisplayState(bool isDisplayed) => IsDisplayed = isDisplayed;

    public float GetIconScale() => _config.IconScale;

    /// <summary>
    /// Explicit, because Component has a Destroy of its own: MapSystem.RemoveMarker casts to
    /// Component to keep the object, while this one takes the object along.
    /// </summary>
    void IMapTarget.Destroy() => Object.Destroy();

    public void SetStateSprite(Picture icon) => Icon = icon;

    public void SetColor(Color color)
    {
        IconColor = color;
        ColorChanged?.Invoke(color);
    }

    public Type GetTargetType() => _config.GetType();

    /// <summary>
    /// MapSystem listens here to drop a sign from its lists.
    /// </summary>
    protected override void OnDestroying() => Destroyed?.Invoke(this);
}
