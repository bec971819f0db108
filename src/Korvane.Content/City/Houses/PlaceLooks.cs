/*
 * Gives kinds of places their trade, their fittings and two functions: Dress changes the
 * building's look and Front draws before the door. The way in is the Look property on Place, which
 * finds the row for the place's kind or falls back to Plain. The looks written out here are
 * changed copies of the one handed in, so what they do not name stays as the district has it.
 * Several rows are built from shared templates, and a change to a template reaches those rows too.
 */
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>How each kind of place looks. One without a row is a plain <see cref="PlaceLook"/>.</summary>
internal static class PlaceLooks
{
    /// <summary>
    /// Templates for the rows below. They stand before All because static fields are set in the
    /// order of the text: moved below it, they would still be null when the rows are built. Yard
    /// must precede Hideout for the same reason. Hideout takes over IsYard and the cargo from Yard
    /// and replaces nothing but Dress.
    /// </summary>
    private static readonly PlaceLook
        Plain = new(),
        Tailor = new() { Trade = "tailor" },
        Yard = new() { IsYard = true, Dress = static (look, _, _) => Workshop(look), Front = PlaceFronts.Cargo },
        Hideout = Yard with { Dress = static (look, _, _) => look with { Wall = Skin.Loft, GroundFloor = Skin.Roller, UpperFloors = 1, Roof = RoofKind.Saw, Blank = Skin.Brick, RoofSkin = Skin.Corrugated } },
        Police = new()
        {
            Trade = "police", HasCarParks = true, Front = static (s, _, wide) => PlaceFronts.Guarded(s, wide, "5B8FF0", "3B6FE0"),
            Dress = static (look, _, _) => look with { Wall = Skin.Stately, GroundFloor = Skin.Arcade, UpperFloors = 2, Roof = RoofKind.Flat, Accent = Color.FromHex("3B6FE0") },
        };

    /// <summary>
    /// Rows are set by index, so a kind entered twice keeps the later row without an error. Keys
    /// match by exact case. Leaving Front out gives planters, while null gives nothing. A row made
    /// from a template keeps what it does not name: parking stays a yard with a workshop's look but
    /// swaps cargo for planters. The port calls Workshop first and then raises its 0 upper floors
    /// to 2; the other way round, Workshop would set them back. At a filling station the firm's
    /// remainder by 4 picks the shop's style.
    /// </summary>
    private static readonly Dictionary<string, PlaceLook> All = new()
    {
        ["cafe"] = new() { Trade = "gull", Front = PlaceFronts.Cafe },
        ["shop"] = new() { Trade = "grocer", Front = static (s, _, wide) => PlaceFronts.Market(s, wide, 0, 4), HasCashMachine = true },
        ["clothes"] = Tailor,
        ["boutique"] = Tailor,
        ["mask"] = Tailor,
        ["barber"] = new() { Trade = "barber", Front = static (s, _, _) => s.Part(2.2f, 1.5f, 0, 0, ShopFixtures.BarberPole) },
        ["gunshop"] = new() { Trade = "arms", Front = null }, // its targets can fall, see PlaceProps
        ["blackmarket"] = Hideout,
        ["tackle"] = new() { Trade = "tackle", Front = PlaceFronts.Tackle },
        ["fishmarket"] = new() { Trade = "fish", Front = static (s, _, wide) => PlaceFronts.Market(s, wide, 1, 1) },
        ["farm"] = new()
        {
            Front = PlaceFronts.Farm,
            Dress = static (look, _, _) => look with { Wall = Skin.Cottage, GroundFloor = Skin.Entrance, Blank = Skin.Planks, UpperFloors = 1, Roof = RoofKind.Gable, RoofSkin = Skin.RoofTiles },
        },
        ["gas_station"] = new() { Trade = "grocer", Front = null, HasCashMachine = true, Dress = static (look, place, _) => FillingStation(look, WorkThings.FirmOf(place.Position)) },
        ["cars"] = new()
        {
            Trade = "wheels", IsYard = true, HasCarParks = true, Front = PlaceFronts.Flags,
            Dress = static (look, _, _) => look with { GroundFloor = Skin.Showcase, GroundFloorHeight = 6, UpperFloors = 0, Roof = RoofKind.Flat, Tint = Color.White },
        },
        ["rent"] = new() { Trade = "wheels", Front = PlaceFronts.Flags },
        ["garage"] = Yard with { HasCarParks = true },
        ["parts"] = Yard with { HasCarParks = true },
        ["impound"] = Yard with { HasCarParks = true },
        ["parking"] = Yard with { HasCarParks = true, Front = PlaceFronts.Planters },
        ["taxi"] = Yard with { HasCarParks = true },
        ["truck"] = Yard,
        ["store"] = Yard,
        ["port"] = Yard with { HasCashMachine = true, HasCarParks = true, Dress = static (look, _, _) => Workshop(look) with { UpperFloors = 2 } },
        ["bank"] = new()
        {
            Trade = "bank", HasCashMachine = true, Front = static (s, place, wide) => Monuments.Portico(s, Math.Min(wide, 18), 7.5f, place.Name, place.RussianName),
            Dress = static (look, _, _) => look with { Wall = Skin.Stately, GroundFloor = Skin.Portico, UpperFloors = 2, GroundFloorHeight = 6, Roof = RoofKind.Flat },
        },
        ["townhall"] = new()
        {
            Trade = "townhall", Front = PlaceFronts.TownHall,
            Dress = static (look, _, _) => look with
            {
                Tint = Color.FromHex("F4C880"), Wall = Skin.Stately, GroundFloor = Skin.Portico, UpperFloors = 2, FloorHeight = 5, GroundFloorHeight = 7,
                Roof = RoofKind.Hip, RoofSkin = Skin.RoofSlates, RoofTint = Color.FromHex("4F7F77"),
            },
        },
        ["hospital"] = new()
        {
            Trade = "ward", HasCashMachine = true, HasCarParks = true, HasOwnFleet = true, Front = PlaceFronts.Hospital,
            Dress = static (look, _, _) => look with { Wall = Skin.Ribbon, GroundFloor = Skin.Glass, UpperFloors = 4, Roof = RoofKind.Flat, Tint = Color.White, Accent = Color.FromHex("7FD8BE") },
        },
        ["police"] = Police with { HasOwnFleet = true },
        ["jail"] = Police,
        ["media"] = new()
        {
            Trade = "studio", HasCarParks = true, HasOwnFleet = true, Front = static (s, _, _) => PlaceFronts.Mast(s),
            Dress = static (look, _, _) => look with { Wall = Skin.GlassFins, GroundFloor = Skin.Glass, UpperFloors = 5, Roof = RoofKind.Flat, Accent = Color.FromHex("F4C542") },
        },
        ["army"] = new()
        {
            Trade = "arms", IsYard = true, Front = static (s, _, wide) => PlaceFronts.Guarded(s, wide, "8FA352", "8FA352"),
            Dress = static (look, _, _) => look with { Wall = Skin.Panel, GroundFloor = Skin.Arcade, UpperFloors = 1, Roof = RoofKind.Flat, Accent = Color.FromHex("8FA352") },
        },
        ["gang"] = Hideout with { HasCarParks = true, HasOwnFleet = true, Front = PlaceFronts.Hideout },
        ["house"] = new() { Dress = static (look, _, district) => district.Look.DressHome(look) },
    };

    extension(Place place)
    {
        // Places of one kind share a record, whose properties can be set at its creation only. A
        // kind without a row gives Plain: an office with planters and no Dress. Kind must not be
        // null, as the dictionary throws on such a key.
        public PlaceLook Look => All.GetValueOrDefault(place.Kind, Plain);
    }

    /// <summary>
    /// Turns a house of the district into a low shed with bays of 4 metres, for yards and the port.
    /// Roof shape, tint and accent are not named and stay as the look brought them. Whoever wants
    /// upper floors must set them on the result.
    /// </summary>
    private static BuildingLook Workshop(BuildingLook look) => look with
    {
        Wall = Skin.Ribbon, GroundFloor = Skin.Roller, Blank = Skin.Corrugated, RoofSkin = Skin.Corrugated, RoofTint = Color.FromHex("B8B4AC"), UpperFloors = 0, BayWidth = 4,
    };

    /// <summary>The shop behind the pumps.</summary>
    private static BuildingLook FillingStation(BuildingLook look, int firm) => (look with { UpperFloors = 0, GroundFloorHeight = 3.8f, Roof = RoofKind.Flat, Tint = Color.White, Accent = Hues.Cloth(firm) }) switch
    {
        var shop when firm % 4 == 1 => shop with { Wall = Skin.Stately, GroundFloor = Skin.Showcase, GroundFloorHeight = 4.4f, Tint = Color.FromHex("F2E2C4") },
        var shop when firm % 4 == 2 => shop with { Blank = Skin.Corrugated, GroundFloor = Skin.Showcase, Tint = Color.Lerp(shop.Accent, Color.White, 0.6f) },
        var shop when firm % 4 == 3 => shop with { Blank = Skin.Brick, Roof = RoofKind.Gable, RoofSkin = Skin.RoofTiles, Tint = Color.FromHex("E8D4B8") },
        var shop => shop,
    };
}
