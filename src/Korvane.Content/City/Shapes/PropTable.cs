using System.Collections;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Who draws each kind of small thing. Most need no more than a sketch and some chance, or their length.</summary>
internal sealed class PropTable : IEnumerable<PropKind>
{
    private readonly Dictionary<PropKind, Action<Sketch, Prop, Chance>> _rows = [];

    public void Add(PropKind kind, Action<Sketch, Prop, Chance> draw) => _rows.Add(kind, draw);
    public void Add(PropKind kind, Action<Sketch> draw) => Add(kind, (s, _, _) => draw(s));
    public void Add(PropKind kind, Action<Sketch, Chance> draw) => Add(kind, (s, _, chance) => draw(s, chance));
    public void Add(PropKind kind, Action<Sketch, float> draw) => Add(kind, (s, prop, _) => draw(s, prop.Length));

    /// <summary>Nothing for a kind that isn't listed.</summary>
    public void Draw(Sketch s, Prop prop)
    {
        if (_rows.TryGetValue(prop.Kind, out var draw))
            draw(s, prop, new Chance(prop.Seed, (int)prop.Kind));
    }

    public IEnumerator<PropKind> GetEnumerator() => _rows.Keys.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
