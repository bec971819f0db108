/*
 * Checks the meshes and voices of all animals that Beasts offers, against the names of the recipes
 * in CountrySounds.
 */
using System.Numerics;
using Korvane.Content.Audio.Effects;
using Korvane.Content.City;
using Korvane.Content.Storage;

namespace Korvane.Content.Tests.City;

public sealed class BeastTests
{
    [Fact]
    public void Every_animal_is_whole_stands_on_the_ground_and_calls_with_a_sound_that_exists()
    {
        var (beasts, sounds) = (new Beasts(Stock.None), new CountrySounds().Recipes.Select(static recipe => $"event:/{recipe.Name}").ToArray());
        // Finds the animals by reflection, so a new property with BeastMoves is tested without a
        // change here.
        Assert.All(typeof(Beasts).GetProperties().Select(kind => kind.GetValue(beasts)).OfType<BeastMoves>(), gait =>
        {
            var corners = new[] { gait.Standing, gait.Feeding, gait.Walking }.SelectMany(static flip => flip.Mesh.Vertices);
            // One product checks six numbers, as NaN or infinity in any of them makes it not
            // finite.
            Assert.DoesNotContain(corners, static corner => !float.IsFinite(Vector3.Dot(corner.Position, corner.Normal)));
            Assert.InRange(gait.Standing.Mesh.Bounds.Min.Y, -0.03f, 0.01f);
            Assert.True(gait.Voice is null || sounds.Contains(gait.Voice));
        });
    }
}
