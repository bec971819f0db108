using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>The city from above around one place: painted ground, and the signs that lie on it.</summary>
public sealed class MapPanel : Clip
{
    private readonly Panel _turning = new();
    private readonly Ground _outskirts = new(), _far = new(), _near = new();
    private Vector2 _middle;

    public MapPanel(MapSigns signs, float radius = 0) : base(radius)
    {
        Signs = signs;
        _turning.Add(_outskirts.At(Place.Center()));
        _turning.Add(_far.At(Place.Center()));
        _turning.Add(_near.At(Place.Center()));
        Add(_turning.At(Place.Center()).Sized(10, 10));
        Add(signs.At(Place.Fill()));
        Surface = new Surface { Fill = Palette.Night, Corners = radius };
    }

    public MapSigns Signs { get; }

    /// <inheritdoc cref="MapSigns.Look"/>
    public void Look(Vector2 middle, float scale, float heading = 0)
    {
        _middle = middle;
        Signs.Look(middle, scale, heading);
        _turning.Rect.LocalEuler = new Vector3(0, 0, heading);
        _outskirts.Follow(middle, scale);
        _far.Follow(middle, scale);
        _near.Follow(middle, scale);
    }

    /// <param name="picture">North up.</param>
    /// <param name="middle">What lies in the middle of the picture: x and z in metres.</param>
    /// <param name="isFar">A wide one, which shows where the sharp one ends.</param>
    public void SetGround(Texture picture, Vector2 middle, float metres, bool isFar = false) =>
        Show(isFar ? _far : _near, picture, middle, metres);

    /// <summary>What is seen where the world ends.</summary>
    public void SetOutskirts(Texture picture, Vector2 middle, float metres) => Show(_outskirts, picture, middle, metres);

    private void Show(Ground ground, Texture picture, Vector2 middle, float metres)
    {
        ground.Show(picture, middle, metres);
        ground.Follow(_middle, Signs.Scale);
    }

    private sealed class Ground : Image
    {
        private Vector2 _place;
        private float _metres;

        public void Show(Texture picture, Vector2 place, float metres)
        {
            (_place, _metres) = (place, metres);
            if (Picture is not LivePicture shown || shown.Texture != picture)
                Picture = new LivePicture(picture);
        }

        public void Follow(Vector2 middle, float scale)
        {
            this.Sized(_metres * scale, _metres * scale);
            Rect.AnchoredPosition = (_place - middle) * scale;
        }
    }
}
