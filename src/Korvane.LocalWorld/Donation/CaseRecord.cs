namespace Korvane.LocalWorld.Donation;

/// <summary>What the world knows of a character and cases.</summary>
internal sealed class CaseRecord
{
    /// <summary>Never given twice, so that a late click meets no other prize.</summary>
    public uint LastOpening { get; set; }

    /// <summary>Paid and drawn, and nobody has said yet what becomes of them.</summary>
    public List<WonPrize> Won { get; set; } = [];

    /// <summary>Openings for nothing, by case. Everybody may try the first one.</summary>
    public Dictionary<uint, uint> Stock { get; set; } = new() { [1] = 1 };

    /// <summary>The last openings: what was paid, and what the prize was worth.</summary>
    public List<Opening> Openings { get; set; } = [];

    public CaseRecord Copy() => new() { LastOpening = LastOpening, Won = [.. Won], Stock = new(Stock), Openings = [.. Openings] };
}

internal sealed record WonPrize(uint Opening, uint Case, uint Lot);

internal sealed record Opening(int Spent, int Returned);
