using Quillon.Storage.Stamps;

namespace Korvane.Content.Catalogue;

/// <summary>The name of an item, and a line about it.</summary>
public sealed record ItemWords(Wording English, Wording Russian, Wording EnglishInfo, Wording RussianInfo);

/// <summary>What somebody reads. It may change without the scenery being made again, although it stands in its tables.</summary>
public readonly record struct Wording(string Text) : IShapeless
{
    public static implicit operator Wording(string text) => new(text);
    public static implicit operator string(Wording wording) => wording.Text;

    public override string ToString() => Text;
}
