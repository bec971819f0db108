using System.Numerics;
using Quillon;

namespace Korvane.Content.City;

/// <summary>A part of the city with a face of its own, which is described in a file of this folder. The English name is its id.</summary>
public abstract class District
{
    /// <param name="border">Survey points around it.</param>
    /// <param name="walls">Colours of walls, separated by spaces.</param>
    private protected District(string name, string russianName, DistrictStyle style, string border, int minFloors, int maxFloors,
        string walls, string roof, float blockWidth, float blockDepth, float turn)
    {
        (Name, RussianName, Style, Border) = (name, russianName, style, SurveyPoints.Outline(border));
        (MinFloors, MaxFloors, Walls, Roof) = (minFloors, maxFloors, Array.ConvertAll(walls.Split(' '), Color.FromHex), Color.FromHex(roof));
        (BlockSize, Turn) = (new(blockWidth, blockDepth), turn);
    }

    public string Name { get; }
    public string RussianName { get; }
    public DistrictStyle Style { get; }
    public IReadOnlyList<Vector2> Border { get; }
    public int MinFloors { get; }
    public int MaxFloors { get; }
    public IReadOnlyList<Color> Walls { get; }

    /// <summary>Roofs where they slope, shutters and awnings elsewhere.</summary>
    public Color Roof { get; }

    /// <summary>Usual distance between its streets in metres.</summary>
    public Vector2 BlockSize { get; }

    /// <summary>Degrees by which its streets are turned against north.</summary>
    public float Turn { get; }

    /// <summary>People on 100 × 100 m by day.</summary>
    public abstract float Crowd { get; }

    /// <summary>What is left of the crowd at night.</summary>
    public virtual float ShareAtNight => 1 / 3f;

    /// <summary>Streets follow the slope instead of a grid.</summary>
    public virtual bool FollowsSlope => false;

    internal virtual IReadOnlyList<Hill> Hills => [];

    /// <summary>Metres by which its corners stray from the grid.</summary>
    internal virtual float Bend => 0;

    /// <summary>Nobody builds between its streets, except a shed here and there.</summary>
    internal virtual bool HasOnlyYards => false;

    /// <summary>Of the streets between its blocks.</summary>
    internal virtual Skin StreetSkin => Skin.Asphalt;

    /// <summary>A lane for bicycles or a line along the kerb; metres from the kerb to its middle.</summary>
    internal virtual (string Paint, float FromKerb, float Width)? KerbLine => null;

    /// <summary>How it paves the way to the doors of places with a name; null for the usual setts.</summary>
    internal virtual (Skin Skin, string Paint, string Edge, float Width)? Forecourt => null;

    /// <summary>Metres; null where the kind of tree decides.</summary>
    internal virtual float? BetweenTrees => null;

    /// <summary>On pavements with room for it.</summary>
    internal virtual PropKind[] Furniture { get; } = [PropKind.Planter, PropKind.Planter, PropKind.PostBox, PropKind.Bicycles, PropKind.PosterColumn];

    /// <summary>Share of the places along the kerbs where a car stands.</summary>
    internal virtual float ParkedCars => 0.34f;

    /// <summary>Its gardens have pools and a view instead of hedges and barbecues.</summary>
    internal virtual bool HasVillas => false;

    /// <summary>Houses lean on each other across the lanes.</summary>
    internal virtual bool HasArches => false;

    internal virtual bool HasMonuments => false;

    /// <summary>Every shop may wear it. Elsewhere the lamps are amber, see <see cref="City.Neon"/>.</summary>
    internal virtual bool HasNeon => false;

    /// <summary>At night, in the sky.</summary>
    internal virtual bool HasPaperLanterns => false;

    internal virtual bool HasSaltDust => false;

    /// <summary>Who rents its ground floors; the more often the likelier.</summary>
    internal virtual Shop[] Shops => Trades.Ordinary;

    /// <summary>What moves on its walls, and the metres of wall that there are for each.</summary>
    internal virtual (float Metres, WallFixture[] Kinds) WallFixtures => (float.PositiveInfinity, []);

    public override string ToString() => Name;

    /// <summary>Along streets that have no trees of their own. Null for none.</summary>
    internal virtual PropKind? TreeOn(Street street, bool isSunny) => null;

    /// <summary>Picks clothes for a house.</summary>
    internal BuildingLook Dress(ref Chance chance, bool isMainStreet)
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
    internal virtual BuildingLook PaintAt(Vector2 place, BuildingLook look) => look;

    /// <summary>For a house that players can buy.</summary>
    internal virtual BuildingLook DressHome(BuildingLook look) => look with { Wall = Skin.Cottage, GroundFloor = Skin.Entrance, UpperFloors = 1 };

    /// <param name="look">Has the colours and the floors of the district.</param>
    private protected abstract BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance);
}
