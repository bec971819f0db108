using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapMarkerTarget;

/// <summary>Something in the world that the maps mark.</summary>
public interface IMapTarget
{
    event Action<Color>? ColorChanged;
    event Action<IMapTarget>? Destroyed;

    /// <summary>A server point's id, "player" for the local player, empty for what the client marks itself.</summary>
    string Id { get; }

    /// <summary>The id of its kind.</summary>
    string GroupId { get; }

    bool IsImportant { get; }
    bool UseDescription { get; }
    string Description { get; }
    Picture Icon { get; }
    Color IconColor { get; }
    Picture DescriptionIcon { get; }
    Vector3 Position { get; }
    Quaternion Rotation { get; }

    /// <summary>Degrees.</summary>
    Vector3 EulerAngles { get; }

    bool IsStatic { get; }
    bool IsDisplayed { get; }
    bool UseInPhone { get; }
    bool IsStackableInNavigatorByDistance { get; }

    Picture GetUnBoughtSprite();
    void SaveDisplayState(bool isDisplayed);
    float GetIconScale();

    /// <summary>With the whole object that carries it.</summary>
    void Destroy();

    void SetStateSprite(Picture icon);
    void SetColor(Color color);

    /// <summary>The class of its kind.</summary>
    Type GetTargetType();
}
