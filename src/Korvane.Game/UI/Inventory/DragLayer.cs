using Quillon.Interface;

namespace Korvane.Game.UI.Inventory;

/// <summary>The picture that hangs on the pointer while a thing is dragged, above everything else of its screen.</summary>
public sealed class DragLayer : Canvas
{
    private readonly Image _image = new(null, 64) { Place = Place.Center(), Visible = false };

    public DragLayer()
    {
        (Order, BlocksPointer) = (1, false);
        Add(_image);
    }

    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position => new(_image.Transform.Position.X, _image.Transform.Position.Y);

    public void Show(Picture? picture, Vector2 position)
    {
        (_image.Picture, _image.Visible) = (picture, true);
        MoveTo(position);
    }

    public void MoveTo(Vector2 position) => _image.Transform.Position = new Vector3(position, 0);

    public void Hide() => _image.Visible = false;
}
