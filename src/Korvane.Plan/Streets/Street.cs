namespace Korvane.Plan;

/// <summary>What runs along a line of the map.</summary>
/// <param name="HalfWidth">From the middle to the kerb, in metres.</param>
/// <param name="Pavement">Width of the pavement on each side.</param>
public sealed record Street(StreetKind Kind, float HalfWidth, float Pavement, int Lanes, int SpeedLimit, Road? Road = null)
{
    public static readonly Street None = new(StreetKind.None, 0, 0, 0, 0);

    public static readonly Street Seam = new(StreetKind.Seam, 0, 0, 0, 0);

    /// <summary>Runs between the blocks of one district and may be left out.</summary>
    public bool IsLocal { get; init; }

    public float Width => HalfWidth + Pavement;
    public bool IsDriven => HalfWidth > 0;
}
