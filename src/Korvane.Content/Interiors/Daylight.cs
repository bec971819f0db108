using Korvane.Content.City;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Interiors;

/// <summary>The sun is off in rooms, so what is seen through their windows is made bright by day and dark by night, and its ground shines in the rain.</summary>
internal sealed class Daylight(Renderer outlook, Material[] materials) : Component, IUpdate
{
    private const float Wet = 0.4f;

    private static readonly Color Day = new(1.75f, 1.72f, 1.65f), Night = new(0.62f, 0.66f, 0.85f);

    /// <summary>From day to night, in steps that nobody notices.</summary>
    private static readonly PropertyBlock[] Paints = [.. Enumerable.Range(0, 33).Select(step => new PropertyBlock { BaseColor = Color.Lerp(Day, Night, step / 32f) })];

    private CityWeather? _weather; // null in a room without a city
    private bool _isWet;

    public static GameObject On(Mesh outlook, Material[] materials)
    {
        var view = new GameObject("Outlook");
        view.Add(new Daylight(view.Add(new MeshRenderer(outlook, materials) { CastsShadow = false }), materials));
        return view;
    }

    public void Update(float delta)
    {
        outlook.Properties = Paints[(int)(Host.Get<RenderWorld>().Sky.Night * (Paints.Length - 1))];
        if (_weather is null or { IsDestroyed: true } || _weather.Now.Wetness > Wet == _isWet)
            return;

        _isWet = !_isWet;
        outlook.Materials = _isWet ? Array.ConvertAll(materials, Soak) : materials;
    }

    protected override void OnStarted() => _weather = Host.Scenes.Find<CityWeather>();

    /// <summary>Streets turn dark and mirror the sky. Those of the city do so by themselves, but indoors it is dry.</summary>
    private static Material Soak(Material material) => material.Kind != SurfaceKind.Ground ? material : new(material.Name)
    {
        Kind = SurfaceKind.Solid, BaseMap = material.BaseMap, DetailMap = material.DetailMap, BaseColor = material.BaseColor * 0.55f, Smoothness = 0.95f,
    };
}
