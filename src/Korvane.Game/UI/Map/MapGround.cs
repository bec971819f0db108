using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapViews;
using Quillon.Rendering;
using Quillon.Tasks;

namespace Korvane.Game.UI.Map;

/// <summary>
/// Keeps the ground of large maps sharp. Beside the game it paints what is in sight, anew when the view leaves that or comes
/// closer; until then a picture of the whole city shows through.
/// </summary>
public sealed class MapGround(SceneManager scenes, FrameTasks tasks, GameConfig<BaseMapViewConfig> config)
{
    private const float Outskirts = Constants.GameWorld.Size * 3; // metres across
    private const int OutskirtsPixels = 512;

    private Texture? _outskirts; // all are null until they have been painted once
    private Texture? _far;
    private Texture? _near;
    private Vector2 _middle;
    private float _metres;
    private bool _isPainting;

    private MapConfig Config => config.Value.MapConfig;

    public IReadOnlyList<MapName> Names => scenes.Find<IMapPainter>()?.Names ?? [];

    /// <summary>Each frame.</summary>
    /// <param name="middle">x and z in metres.</param>
    /// <param name="sight">Metres from the left edge of the screen to the right one.</param>
    /// <param name="pixelsPerMetre">Of the screen.</param>
    public void Follow(MapPanel map, Vector2 middle, float sight, float pixelsPerMetre)
    {
        const float World = Constants.GameWorld.Size;
        if (_isPainting || scenes.Find<IMapPainter>() is not { } painter)
            return;

        if (_far is null)
            PaintAsync(painter, map, Constants.GameWorld.OffsetFromCenter, World, isFar: true).Forget();
        else if (Config.Pixels / World < pixelsPerMetre * Config.LeastSharpness && !IsSharp(middle, sight, pixelsPerMetre))
            PaintAsync(painter, map, middle, Config.Pixels / (pixelsPerMetre * Config.Sharpness), isFar: false).Forget();
    }

    /// <summary>For a map that has just opened.</summary>
    public void ShowOn(MapPanel map)
    {
        if (_outskirts is not null)
            map.SetOutskirts(_outskirts, Constants.GameWorld.OffsetFromCenter, Outskirts);
        if (_far is not null)
            map.SetGround(_far, Constants.GameWorld.OffsetFromCenter, Constants.GameWorld.Size, isFar: true);
        if (_near is not null)
            map.SetGround(_near, _middle, _metres);
    }

    private bool IsSharp(Vector2 middle, float sight, float pixelsPerMetre)
    {
        var away = Vector2.Abs(middle - _middle);
        return _near is not null && Config.Pixels / _metres > pixelsPerMetre * Config.LeastSharpness
            && away.X + sight / 2 <= _metres / 2 && away.Y + sight / 3 <= _metres / 2;
    }

    private async Task PaintAsync(IMapPainter painter, MapPanel map, Vector2 middle, float metres, bool isFar)
    {
        _isPainting = true;
        _outskirts ??= await tasks.Run(() => painter.Paint(Constants.GameWorld.OffsetFromCenter, Outskirts, OutskirtsPixels));
        var painted = await tasks.Run(() => painter.Paint(middle, metres, Config.Pixels));
        _isPainting = false;
        if (isFar)
        {
            _far = painted;
        }
        else
        {
            // One picture for ever, so that the graphics card needs no new room for it.
            _near ??= painted;
            _near.Become(painted);
            (_middle, _metres) = (middle, metres);
        }

        if (!map.IsDestroyed)
            ShowOn(map);
    }
}
