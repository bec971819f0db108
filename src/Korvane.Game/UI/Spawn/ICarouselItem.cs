using Quillon.Interface;

namespace Korvane.Game.UI.Spawn;

/// <summary>One card of a <see cref="CyclicCarousel{T}"/>; a widget.</summary>
public interface ICarouselItem<in T>
{
    void SetData(T data);
    void OnSelect();
    void OnDeselect();

    /// <param name="normalizedDistance">0 in the middle, 1 far from it.</param>
    void ApplyCarouselVisual(float normalizedDistance);

    RectTransform Rect { get; }

    /// <summary>The card's own button was pressed.</summary>
    event Action? Action;
}
