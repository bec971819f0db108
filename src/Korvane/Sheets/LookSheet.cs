/*
 * Builds one object with a grid of still people and a camera that takes in all of them. The word
 * given chooses pairs of look and clip, the number of columns and the size of a cell. Each person
 * is then dressed, frozen in the clip, given a face to match and, where the clip calls for it, a
 * thing in the hand. ShopClothes spreads the goods over 34 people.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Players;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Animation;
using Quillon.Rendering;

namespace Korvane.Sheets;

/// <summary>Many people on one picture, for whoever draws their clothes and pastimes.</summary>
public static class LookSheet
{
    private const float Distance = 60;

    /// <param name="what">"crowd", "shop" or "pastimes".</param>
    /// <param name="yaw">Degrees that the people are turned to the right; 0 shows their backs.</param>
    public static GameObject Build(Host host, string what, float yaw)
    {
        // A word that isn't known gives the crowd.
        var (people, columns, cell) = what switch
        {
            "shop" => (ShopClothes().Select(static look => (look, "listen")).ToArray(), 17, new Vector2(0.7f, 2)),
            "pastimes" => (StreetAnimations.All.Select(static (animation, i) => (Stranger(i), animation.Id)).ToArray(), 8, new Vector2(1.3f, 2.3f)),
            _ => (Enumerable.Range(0, 48).Select(static i => (Stranger(i), "idle")).ToArray(), 16, new Vector2(0.68f, 2)),
        };
        var (sheet, meshes, things) = (new GameObject("Looks"), new PersonMeshes(), new HandItems());
        ClipBook[] books = [new(isWoman: false), new(isWoman: true)];
        for (var i = 0; i < people.Length; i++)
        {
            var (look, clip) = people[i];
            var person = PersonBuilder.Build(look, meshes.Dress(look), host.Time, i);
            // Whole division gives the row: in 16 columns, person 20 stands in row 1, column 4.
            person.Transform.LocalPosition = new((i % columns - (columns - 1) / 2f) * cell.X, -(i / columns) * cell.Y, 0);
            person.Transform.LocalEuler = new(0, yaw, 0);
            var animator = person.Get<SkeletonAnimator>();
            // Speed 0 holds the pose at half of the clip.
            animator.Base.Play(new ClipMotion(books[look.IsWoman ? 1 : 0][clip]) { Start = 0.5f, Speed = 0 }, 0);
            animator.Constraints.Add(new Expression(() => host.Time.ScaledTime, () => StreetAnimations.MoodOf(clip) ?? Mood.Calm, i) { Weight = 1 });
            // A binding knows its prop by asset key, so the name is found by comparing the keys of
            // all names. First throws when none fits: a prop of a clip shown here needs its entry
            // in HandItems. It hangs on the hand's bone and so follows the pose.
            if (StreetAnimations.Props.FirstOrDefault(binding => binding.AnimationId == clip) is { } held)
                animator.BoneTransform(HumanRig.Prefix + "RightHand").Object.Add(things.Build(HandItems.Names.First(name => AssetKeys.Of(name) == held.Prop)));
            sheet.Add(person);
        }

        var rows = (people.Length + columns - 1) / columns;
        // Metres that a 16:9 picture must show in height. For the crowd the width decides, with
        // 6.12 m against 6 m for three rows.
        var size = Math.Max(rows * cell.Y, columns * cell.X * 9 / 16);
        var eye = new GameObject("Eye");
        eye.Transform.LocalPosition = new(0, cell.Y * (1 - rows / 2f) - 0.05f, -Distance);
        // The near plane lies 5 m before the people, and whatever comes closer to the eye than
        // that is cut off.
        eye.Add(new Camera { Near = Distance - 5, FieldOfView = 2 * MathF.Atan(size / 2 / Distance) * (180 / MathF.PI) });
        sheet.Add(eye);
        return sheet;
    }

    private static PersonLook Stranger(int number) => Crowd.Stranger((uint)number, isWoman: number % 2 == 1);

    /// <summary>Everything that is sold, several pieces on each person.</summary>
    private static IEnumerable<PersonLook> ShopClothes()
    {
        var slots = ItemCatalogue.All.Select(static item => item.Effect).OfType<Clothes>().ToLookup(static clothes => clothes.Slot);
        // Each person starts without clothes and gets one piece from each slot that IsWorn allows.
        // Slots from Armor on count by i / 2: where only every second person wears one, 0, 2 and 4
        // then get pieces 0, 1 and 2 and none is skipped. This depends on the order of
        // ClothesSlot. The remainder starts over when a slot has fewer pieces than people.
        return Enumerable.Range(0, 34).Select(i => slots.Where(slot => IsWorn(slot.Key, i))
            .Aggregate(Stranger(i) with { Clothes = [] }, (look, slot) => look.Wearing(slot.ElementAt(i / (slot.Key < ClothesSlot.Armor ? 1 : 2) % slot.Count()))));

        // Masks go to even numbers and hats to odd ones, so no one wears both. The first 13 people
        // have no jacket over their shirts, and only the last three wear armour. A new slot is
        // worn by everybody unless it gets a case here.
        static bool IsWorn(ClothesSlot slot, int i) => slot switch
        {
            ClothesSlot.Head or ClothesSlot.Hair => false,
            ClothesSlot.Mask or ClothesSlot.Gloves => i % 2 == 0 && i < 20,
            ClothesSlot.Hat or ClothesSlot.Glasses => i % 2 == 1,
            ClothesSlot.Jacket => i >= 13,
            ClothesSlot.Armor => i >= 31,
            ClothesSlot.Accessory => i % 3 == 0,
            _ => true,
        };
    }
}
