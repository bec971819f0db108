using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Interiors;

/// <summary>The sun is off in rooms, so what is seen through their windows is made bright by day and dark by night.</summary>
internal sealed class Daylight(PropertyBlock paint) : Component, IUpdate
{
    private static readonly Color Day = new(1.75f, 1.72f, 1.65f), Night = new(0.62f, 0.66f, 0.85f);

    public static GameObject On(Mesh outlook, Material[] materials)
    {
        var (view, paint) = (new GameObject("Outlook"), new PropertyBlock());
        view.Add(new MeshRenderer(outlook, materials) { Properties = paint, CastsShadow = false });
        view.Add(new Daylight(paint));
        return view;
    }

    public void Update(float delta) => paint.Color = Color.Lerp(Day, Night, Host.Get<RenderWorld>().Sky.Night);
}
