using Korvane.Content.City;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Interiors;

/// <summary>The sun is off in rooms, so what is seen through their windows is made bright by day and dark by night, and its ground shines in the rain.</summary>
internal sealed class Daylight(Renderer outlook, Material[] materials) : Component, IUpdate
{
    private const float Wet = 0.4f;
    private const int Steps = 32; // from day to night: each is too small to be noticed

    private static readonly Color Day = new(1.35f, 1.33f, 1.28f), Overcast = new(1, 0.98f, 0.94f), Night = new(0.37f, 0.39f, 0.51f);
    private static readonly PropertyBlock[] Paints = [.. Enumerable.Range(0, Steps + 1).Select(static step => new PropertyBlock { BaseColor = PaintAt(Day, step) })];

    private CityWeather? _weather; // null in a room without a city
    private (int Step, bool IsWet) _shown = (-1, false);

    public static GameObject On(Mesh outlook, Material[] materials)
    {
        var view = new GameObject("Outlook");
        view.Add(new Daylight(view.Add(new MeshRenderer(outlook, materials) { CastsShadow = false }), materials));
        return view;
    }

    public void Update(float delta)
    {
        var now = ((int)(Host.Get<RenderWorld>().Sky.Night * Steps), _weather is { IsDestroyed: false, Now.Wetness: > Wet });
        if (now == _shown)
            return;

        _shown = now;
        outlook.Properties = _shown.IsWet ? null : Paints[_shown.Step];
        outlook.Materials = _shown.IsWet ? Array.ConvertAll(materials, material => Soak(material, PaintAt(Overcast, _shown.Step))) : materials;
    }

    protected override void OnStarted() => _weather = Host.Scenes.Find<CityWeather>();

    private static Color PaintAt(Color day, int step) => Color.Lerp(day, Night, (float)step / Steps);

    /// <summary>Streets turn dark and mirror the sky. Those of the city do so by themselves, but indoors it is dry.</summary>
    private static Material Soak(Material material, Color paint)
    {
        if (material.Kind == SurfaceKind.Ground)
            return new(material.Name) { Kind = SurfaceKind.Solid, BaseMap = material.BaseMap, BaseColor = paint * 0.42f, Smoothness = 0.95f };

        var copy = material.Copy();
        copy.BaseColor = paint;
        return copy;
    }
}
