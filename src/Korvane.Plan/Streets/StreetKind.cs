namespace Korvane.Plan;

public enum StreetKind : byte
{
    /// <summary>Only a border: hedge, shore, edge of a wood.</summary>
    None,

    /// <summary>Nothing at all: it only keeps long blocks in one place.</summary>
    Seam,

    Path,
    Lane,
    Street,
    Road,
    Bridge,
}
