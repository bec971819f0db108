using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Interiors;

/// <summary>The sun is off in rooms, so what is seen through their windows is made bright by day and dark by night.</summary>
internal sealed class Daylight(Renderer outlook) : Component, IUpdate
{
    private static readonly Color Day = new(1.75f, 1.72f, 1.65f), Night = new(0.62f, 0.66f, 0.85f);

    /// <summary>From day to night, in steps that nobody notices.</summary>
    private static readonly PropertyBlock[] Paints = [.. Enumerable.Range(0, 33).Select(step => new PropertyBlock { BaseColor = Color.Lerp(Day, Night, step / 32f) })];

    public static GameObject On(Mesh outlook, Material[] materials)
    {
        var view = new GameObject("Outlook");
        view.Add(new Daylight(view.Add(new MeshRenderer(outlook, materials) { CastsShadow = false })));
        return view;
    }

    public void Update(float delta) => outlook.Properties = Paints[(int)(Host.Get<RenderWorld>().Sky.Night * (Paints.Length - 1))];
}
