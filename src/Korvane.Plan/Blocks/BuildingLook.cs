using Quillon;

namespace Korvane.Plan;

internal enum RoofKind : byte { Gable, Hip, Flat, Saw }

/// <summary>What tells the houses of a district from afar, see HouseFeatures.</summary>
internal enum Feature : byte { None, Patches, Porch, Cake, Mural, RoofGarden, Tower, Villa, Warehouse, Factory, Offices, Campus, NetLoft, Oriels, Barracks }

/// <summary>How a house is dressed.</summary>
internal sealed record BuildingLook
{
    public required Skin Wall { get; init; }
    public required Skin GroundFloor { get; init; }

    /// <summary>Walls without windows, between neighbours.</summary>
    public Skin Blank { get; init; } = Skin.Plaster;

    public required Color Tint { get; init; }
    public RoofKind Roof { get; init; }
    public Skin RoofSkin { get; init; } = Skin.RoofTiles;
    public Color RoofTint { get; init; } = Color.White;

    /// <summary>Shutters, awnings, doors.</summary>
    public Color Accent { get; init; } = Color.White;

    public int UpperFloors { get; init; }
    public float FloorHeight { get; init; } = 3.2f;
    public float GroundFloorHeight { get; init; } = 4;
    public float BayWidth { get; init; } = 3;

    /// <summary>The sides touch the neighbours.</summary>
    public bool IsAttached { get; init; } = true;

    public bool HasBalconies { get; init; }
    public bool HasCornice { get; init; } = true;
    public bool HasShops { get; init; }
    public bool HasLaundry { get; init; }
    public Feature Feature { get; init; }

    /// <summary>The ground floor to both sides of a house door.</summary>
    public Skin BesideDoor => Feature is Feature.Porch or Feature.Patches || (Feature == Feature.Barracks && Wall != Skin.Panel) ? Wall : Skin.LowWindows;

    public bool HasFlowers => Wall is Skin.Cottage or Skin.Shuttered or Skin.Arched or Skin.FrenchWindows;

    public DoorKind Door => GroundFloor switch { Skin.Entrance => DoorKind.Wood, Skin.Roller => DoorKind.Planks, _ => DoorKind.Glass };

    public Skin GroundSkin(bool isStreet) => isStreet || GroundFloor is Skin.Timber or Skin.Glass ? GroundFloor : Wall;
}
