/*
 * Pairs neighbours with a habit and a first place, all laid out around the fountain. Places are
 * given as metres ahead, towards the arrival point, and aside, to the right of that. The sequence
 * is lazy: each enumeration runs the method again and may draw other places.
 */
using System.Numerics;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>The neighbours of Ferry Square have one habit each.</summary>
internal static class NeighbourHabits
{
    /// <returns>With the place where each is first met.</returns>
    public static IEnumerable<(Neighbour Who, Habit Habit, Vector2 Place)> On(Street street)
    {
        var (fountain, front) = (FerrySquare.Fountain, Vector2.Normalize(FerrySquare.Arrival - FerrySquare.Fountain));
        var square = street.FurnishingOf(street.Plan.BlockAt(fountain)!);
        // A quarter turn clockwise: a front of (0, 1) gives (1, 0).
        var right = new Vector2(front.Y, -front.X);
        var near = new Habit { Home = fountain, Friendliness = 0.9f, SecondsBetweenWhims = (7, 16) };
        var always = near with { SecondsBetweenWhims = (0, 0) };
        // Found once and shared, so that Gil stumbles at the very step that Hana watches from her
        // post, about 2 m away.
        var step = Free(-11, -2);
        var post = Free(-10.5f, -4);

        yield return (Neighbour.Ada, always with { Friendliness = 1, Choose = _ => new Round(fountain, 6.3f) }, Free(6.3f, 0));
        yield return (Neighbour.Petra, near with { Choose = static _ => new Pause("write", 9) }, Free(8, -5));
        yield return (Neighbour.Omar, near with { Choose = static _ => new Pause("pockets", 6) }, Free(8, 3.5f));
        // Without a customer's haunt to visit, she does what a stranger would.
        yield return (Neighbour.Clara, near with { Choose = static who => Whims.Visit(who,
            HauntKind.Customer) ?? Whims.Choose(who) }, Free(-14, 5));
        yield return (Neighbour.Gil, near with { SecondsBetweenWhims = (12, 25), Choose = _ => new Stumble(step) }, Free(-24, 0));
        yield return (Neighbour.Hana, always with { Choose = _ => new Watch(post, step) }, post);
        yield return (Neighbour.Ivo, near with { SecondsBetweenWhims = (4, 9), Choose = static _ => new Pause("hail", 8) }, Free(3, -11));
        yield return (Neighbour.Elsa, near with { SecondsBetweenWhims = (1, 2), Choose = Echo.Find }, Free(4, 6));

        Vector2 Free(float ahead, float aside)
        {
            var wanted = fountain + front * ahead + right * aside;
            var place = wanted;
            // Tries a random spot on growing circles, from 0.5 to 9.75 m, until one is free. The
            // last spot is returned without a check.
            for (var reach = 0.5f; reach < 10 && !square.IsFree(place, 0.8f); reach += 0.25f)
                place = wanted + street.Random.OnUnitCircle * reach;
            return place;
        }
    }
}
