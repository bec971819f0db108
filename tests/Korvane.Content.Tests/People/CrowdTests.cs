/*
 * Checks known strangers, 2,000 invented ones, hosts and their clerks for clothes that LooksBare
 * takes for their own skin.
 */
using Korvane.Content.NPC;
using Korvane.Content.People;

namespace Korvane.Content.Tests.People;

public sealed class CrowdTests
{
    [Fact]
    public void Nobody_looks_undressed_in_clothes_of_the_colour_of_their_skin()
    {
        // The fixed seed invents the same people on each run, so a failure can be repeated.
        var random = new Random(1);
        var people = Crowd.Strangers.Concat(Enumerable.Range(0, 2_000).Select(_ => Crowd.Invent(random)))
            .Concat(HostLooks.All).Concat(Enumerable.Range(0, HostLooks.All.Count).Select(HostLooks.ClerkOf));
        Assert.DoesNotContain(people, static look => look.Clothes.Any(worn => worn.LooksBare(look.Skin)));
        Assert.True(Worn.Of("shirt_sweater").LooksBare(Tones.Skin[1])); // sand on sand
        Assert.False(Worn.Of("shirt_sweater", 2).LooksBare(Tones.Skin[1]));
    }
}
