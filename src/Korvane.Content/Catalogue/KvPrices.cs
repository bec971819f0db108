namespace Korvane.Content.Catalogue;

/// <summary>What something for money costs in KV.</summary>
public static class KvPrices
{
    private const int DollarsOfKv = 100, KvStep = 5;

    public static long Of(long price) => (price + DollarsOfKv * KvStep - 1) / (DollarsOfKv * KvStep) * KvStep;
}
