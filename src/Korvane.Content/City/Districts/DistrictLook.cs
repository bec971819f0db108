using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>The face of a <see cref="District"/>, which is described in a file of this folder.</summary>
internal abstract class DistrictLook
{
    /// <param name="walls">Colours of walls, separated by spaces.</param>
    private protected DistrictLook(int minFloors, int maxFloors, string walls, string roof) =>
        (MinFloors, MaxFloors, Walls, Roof) = (minFloors, maxFloors, Array.ConvertAll(walls.Split(' '), Color.FromHex), Color.FromHex(roof));

    public int MinFloors { get; }
    public int MaxFloors { get; }
    public IReadOnlyList<Color> Walls { get; }

    /// <summary>Roofs where they slope, shutters and awnings elsewhere.</summary>
    public Color Roof { get; }

    /// <summary>Of the streets between its blocks.</summary>
    public virtual Skin StreetSkin => Skin.Asphalt;

    /// <summary>A lane for bicycles or a line along the kerb; metres from the kerb to its middle.</summary>
    public virtual (string Paint, float FromKerb, float Width)? KerbLine => null;

    /// <summary>How it paves the way to the doors of places with a name; null for the usual setts.</summary>
    public virtual (Skin Skin, string Paint, string Edge, float Width)? Forecourt => null;

    /// <summary>Metres; null where the kind of tree decides.</summary>
    public virtual float? BetweenTrees => null;

    /// <summary>On pavements with room for it.</summary>
    public virtual PropKind[] Furniture { get; } = [PropKind.Planter, PropKind.Planter, PropKind.PostBox, PropKind.Bicycles, PropKind.PosterColumn];

    /// <summary>Share of the places along the kerbs where a car stands.</summary>
    public virtual float ParkedCars => 0.34f;

    /// <summary>Its gardens have pools and a view instead of hedges and barbecues.</summary>
    public virtual bool HasVillas => false;

    /// <summary>Houses lean on each other across the lanes.</summary>
    public virtual bool HasArches => false;

    public virtual bool HasMonuments => false;

    /// <summary>Every shop may wear it. Elsewhere the lamps are amber, see <see cref="City.Neon"/>.</summary>
    public virtual bool HasNeon => false;

    /// <summary>At night, in the sky.</summary>
    public virtual bool HasPaperLanterns => false;

    public virtual bool HasSaltDust => false;

    /// <summary>Who rents its ground floors; the more often the likelier.</summary>
    public virtual Shop[] Shops => Trades.Ordinary;

    /// <summary>What moves on its walls, and the metres of wall that there are for each.</summary>
    public virtual (float Metres, WallFixture[] Kinds) WallFixtures => (float.PositiveInfinity, []);

    /// <summary>Along streets that have no trees of their own. Null for none.</summary>
    public virtual PropKind? TreeOn(Street street, bool isSunny) => null;

    /// <summary>Picks clothes for a house.</summary>
    public BuildingLook Dress(ref Chance chance, bool isMainStreet)
    {
        var floors = chance.Below(MaxFloors - MinFloors + 1) + MinFloors;
        var tint = Color.Lerp(Looks.Vary(chance.Pick(Walls), ref chance), Color.White, 0.1f);
        var look = new BuildingLook
        {
            Wall = Skin.Shuttered, GroundFloor = Skin.Entrance, Tint = tint, UpperFloors = Math.Max(floors - 1, 0),
            RoofTint = Looks.Weather(Roof, ref chance), Accent = Roof,
        };
        return Dress(look, hasShops: isMainStreet || chance.Is(0.3f), ref chance);
    }

    /// <summary>Once it is known where a house stands.</summary>
    public virtual BuildingLook PaintAt(Vector2 place, BuildingLook look) => look;

    /// <summary>For a house that players can buy.</summary>
    public virtual BuildingLook DressHome(BuildingLook look) => look with { Wall = Skin.Cottage, GroundFloor = Skin.Entrance, UpperFloors = 1 };

    /// <param name="look">Has the colours and the floors of the district.</param>
    private protected abstract BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance);
}
