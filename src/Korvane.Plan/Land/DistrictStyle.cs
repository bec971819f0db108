namespace Korvane.Plan;

/// <summary>How the ground of a district is divided and built on.</summary>
public enum DistrictStyle : byte
{
    /// <summary>Houses wall to wall around courtyards.</summary>
    Terraces,

    /// <summary>Small houses on a slope, each for itself.</summary>
    Hillside,

    /// <summary>Houses with gardens.</summary>
    Gardens,

    /// <summary>Hotels with lawns and pools.</summary>
    Resort,

    /// <summary>Towers on stone bases.</summary>
    Towers,

    /// <summary>Public buildings with wide steps and squares.</summary>
    Civic,

    /// <summary>Long slabs between lawns.</summary>
    Slabs,

    /// <summary>Halls, sheds and yards.</summary>
    Works,

    /// <summary>Warehouses, container rows, cranes.</summary>
    Docks,

    Barracks,
    Airfield,
    Fields,
    Woods,
}
