using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;

public sealed record SelectionMarkerConfig
{
    /// <summary>Markers of other classes get no sign.</summary>
    public IReadOnlyList<TriggerTypeSprite> TypesSprites { get; init; } = TriggerTypeSprite.All;
}

/// <summary>Says where the sign of a selected marker floats.</summary>
public sealed class SelectionMarkerPlace : Component
{
    /// <summary>Without one, the object itself.</summary>
    public Transform Place { get => field ?? Transform; init; }

    /// <summary>One to add to a thing, whose sign then floats so many metres above it.</summary>
    public static SelectionMarkerPlace Above(GameObject thing, float height)
    {
        var place = new GameObject("Sign") { Transform = { LocalPosition = new(0, height, 0) } };
        thing.Add(place);
        return new() { Place = place.Transform };
    }
}

/// <summary>Floats a small sign above the thing that a press would act on.</summary>
public interface ISelectionMarkerService : IDisposable
{
    /// <summary>False, and no sign, when there is no picture or no place for it.</summary>
    bool TryShow(Transform target, Type triggerType);

    void Hide();
}

/// <inheritdoc cref="ISelectionMarkerService"/>
public sealed class SelectionMarkerService : ISelectionMarkerService
{
    private const float Reach = 12; // metres

    private readonly SelectionMarkerConfig _config;
    private readonly Image _image = new(Icons.Get(MaterialIconKind.Circle), 18) { Tint = Palette.OnAccent, Place = Place.Center() };
    private readonly WorldPin _pin;
    private readonly Canvas _canvas;

    public SelectionMarkerService(SelectionMarkerConfig config, Scene scene)
    {
        _config = config;
        _pin = new WorldPin { Reach = Reach, HidesUnderScreens = true };
        _pin.Add(new Panel { _image }.Painted(new Surface { Fill = Palette.Accent, Corners = Corners.Round }).Sized(34, 34).At(Place.Center()));
        _canvas = new Canvas { _pin };
        _canvas.Visible = false;
        scene.Add(_canvas);
    }

    public bool TryShow(Transform target, Type triggerType)
    {
        var sprite = TriggerTypeSprite.FindAmong(_config.TypesSprites, triggerType) is { } look
            ? PointOffer.PictureOf(look, target.Object.Find<ITriggerMarker>()?.OfferKey)
            : null;
        var place = target.Object.Find<SelectionMarkerPlace>()?.Place;
        if (sprite is null || place is null)
        {
            Hide();
            return false;
        }

        _image.Picture = sprite;
        _pin.Target = place;
        _canvas.Visible = true;
        return true;
    }

    public void Hide() => _canvas.Visible = false;

    public void Dispose() => _canvas.Object.Destroy();
}
