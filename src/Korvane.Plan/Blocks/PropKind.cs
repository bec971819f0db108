namespace Korvane.Plan;

public enum PropKind : byte
{
    // Trees come first, see Prop.IsTree.
    Plane, Lime, Cypress, Palm, Orange, Pear, Pine,
    Lamp, Bench, Bin, CafeTable, Parasol, Fountain, Containers, SaltHeap, HayBale, Windmill, Swing, Goal, Pool, CashMachine, PetrolPumps, Car, Hedge, Bush, GardenTable,

    // Squares and quays.
    Lantern, Stall, Kiosk, Planter, TreeBed, Bunting, Signpost, FairGate, PosterColumn, Flagpole, Bollard, Telescope, Cargo, Luggage,
    MenuBoard, Hopscotch, Bicycles, FerryPaving, Washing, PostBox, TramStop, Forecourt, WayIn, Arch, Gangway, Gantry, Forklift, Pallets,
    Hydrant, ParkingMeter, RoadSign, TrafficCone,
    Monument, Playground, CarPark, Tram, FishingBoat, TrafficLight,

    // Banks and slopes.
    Railing, WaterSteps, Stairs,

    // Gardens, parks and beaches.
    Lawn, FlowerBed, ParkPath, Shed, WashingLine, Garages, BeachHuts, LifeguardTower, Dinghy, Kite,

    // Fields, woods and waters.
    CropBed, Barn, Tractor, Grove, Windbreak, RailFence, Verge, Wildflowers, Pasture, Rocks, Reeds, Campsite, StiltHut, Boat,

    // Outer districts.
    Terrace, Pickets, GardenWall, GardenPath, Drive, Vegetables, Trampoline, Sprinkler, Pergola, TennisCourt, Towels, Volleyball, BeachBar, Surf,
    Pole, Greenhouse, Scarecrow, Beehives, Ploughing, Logs, Cabin, Conveyor, Magnet, TinCrow, Brazier, Tamarisk, CampFence, AssaultCourse, Dish, Helicopter,
    Apron, Green, Shunting, Torches,

    // Works, camp and airfield.
    SaltPond, WindPump, Scrap, TinFence, Silos, Tank, Floodlight, Bar, Lorry, ArmyLorry, ArmyTent, WatchTower, DrillSquare, Hangar, Aircraft,

    /// <summary>What tells the trade of a place from the street; the seed is its number among <see cref="Places.All"/>.</summary>
    PlaceFront,

    /// <summary>One of <see cref="FairLane.Booths"/>; the seed is its number.</summary>
    Booth,

    /// <summary>Nothing to see: a free place beside the kerb.</summary>
    ParkingPlace,

    FenceFlowers, GardenGate,

    /// <summary>From the last piece of a fence to the gate.</summary>
    GateWing,

    /// <summary>Where the garrison's wall stands, which can be cut and mended.</summary>
    WallFooting,

    /// <summary>A striped hut beside a gate of the camp.</summary>
    SentryBox,

    /// <summary>Beside the roads of the airfield, which pilots have taken for the runway before.</summary>
    GuideLights,

    /// <summary>Planks out into the lake, with a lantern at their end and a boat.</summary>
    Landing,

    /// <summary>Strings of bulbs from pine to pine, over a table.</summary>
    PineLights,

    /// <summary>A round board to shoot at, on a post.</summary>
    Target,

    /// <summary>On the wall above the water, for swimmers who look for the steps.</summary>
    BankArrow,

    /// <summary>All that is left of an aeroplane, planted beside the road.</summary>
    TailFin,
}
