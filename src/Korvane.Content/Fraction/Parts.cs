using Korvane.Content.Catalogue;

namespace Korvane.Content.Fraction;

/// <summary>Turns into other goods at a workshop.</summary>
public sealed record Parts(int Into, int Count) : IItemEffect;
