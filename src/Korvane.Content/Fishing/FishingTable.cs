using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Korvane.Game.Meta.Skills;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.Content.Fishing;

/// <summary>Where one can fish, what swims there, and what it takes. Both sides read it.</summary>
public static class FishingTable
{
    public static SkillProgressionData Skill { get; } = new()
    {
        SkillType = ESkillType.Fishing, NameLocalizationKey = "_skillFishing", LevelUpThresholds = [50, 150, 350, 700],
    };

    /// <summary>Calm enough that a newcomer's hand keeps up with a sardine, and long enough that a landed fish is worth its price.</summary>
    public static FishingMinigameConfig Fight { get; } = new()
    {
        Progress = 0.33f, ProgressIncreaseRate = 0.1f, ProgressDecreaseRate = 0.07f, HookParameters = new(PullPower: 1.1f), FishParameters = new(TimerMultiplierCoef: 250, SmoothMotionCoef: 45),
    };

    /// <summary>Of a spot, in metres.</summary>
    public static readonly Vector3 SpotSize = new(5, 1, 5);

    private const float BetweenSpots = 6;

    private static readonly Zone[] Zones =
    [
        new("fish_1", 1, 1, new(-2872.5f, 3.45f, -2386.8f), 63.4f, 401, 402, 403, 407, 409, 415),
        new("fish_2", 1, 1, new(-2146.5f, 11.5f, -491), 90, 404, 405, 406, 408, 415),
        new("fish_3", 2, 1, new(-2500, 7, 4724.7f), 180, 404, 405, 406, 408, 410),
        new("fish_4", 3, 2, new(-3349.5f, 7.3f, 4156), 90, 405, 406, 408, 410, 411),
        new("fish_5", 4, 3, new(1386.5f, 1.1f, -2922), 155, 403, 407, 412, 413, 414),
    ];

    public static FishingServiceConfig Config { get; } = new()
    {
        ZoneData = [.. Zones.Select(static (zone, i) => new ServerZoneData(zone.ToConfig((uint)i + 1), zone.Level, (EFishingRodClass)zone.Rod, [.. zone.Fish.Select(Describe)]))],
        MinMinigameDuration = 6,
        SkillLevels = [new(1, 1), new(2, 1), new(3, 0.9f), new(4, 0.7f), new(4, 0.5f)],
    };

    /// <summary>Where people stand with their rods. It may be some way from the middle of the place; null for one without fish.</summary>
    public static Vector3? SpotOf(Place place) => Array.Find(Zones, zone => zone.Place == place.Id)?.Middle;

    private static FishConfig Describe(int id)
    {
        var (fish, bite) = (ItemCatalogue.Get(id), (Catch)ItemCatalogue.Get(id).Effect!);
        return new((FishInventoryItemConfig)fish.ToConfig(), bite.Chance, bite.Speed, bite.Tier);
    }

    /// <param name="Middle">Of three spots in a row along the water.</param>
    /// <param name="Facing">Towards the water, in degrees from north to the right.</param>
    private sealed record Zone(string Place, uint Level, int Rod, Vector3 Middle, float Facing, params int[] Fish)
    {
        public FishZoneConfig ToConfig(uint id)
        {
            var facing = Rotations.FromEuler(0, Facing, 0);
            var along = Vector3.Transform(Vector3.UnitX * BetweenSpots, facing);
            return new(id, Places.Named(Place).Name, Middle,
                [.. Enumerable.Range(-1, 3).Select(side => new ZoneTrigger((uint)(side + 2), new PointData(Middle + along * side, facing), SpotSize))]);
        }
    }
}
