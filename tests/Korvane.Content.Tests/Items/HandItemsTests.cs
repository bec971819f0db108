/*
 * Spawns three people on a test server with two clients and puts an umbrella in the hands of each,
 * to check that its colour hangs on the holder alone. The clients differ in order and in whether
 * the umbrella is new, so a colour taken from either would show.
 */
using Korvane.Content.Items;
using Quillon;
using Quillon.Network;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Content.Tests.Items;

public sealed class HandItemsTests
{
    [Fact]
    public void An_umbrella_has_its_holders_colour_whoever_looks_and_whoever_had_it_before()
    {
        var templates = new NetworkTemplates();
        templates.Add(1, static () =>
        {
            var person = new GameObject("Person");
            person.Add<NetworkObject>();
            return person;
        });
        using var network = new TestNetwork(templates);
        var (one, other) = (network.AddClient(AddPicture), network.AddClient(AddPicture));
        uint[] people = [.. Enumerable.Range(0, 3).Select(_ => network.Server.Spawn(1).NetId)];
        // Both clients need time to receive the people before they can be looked up by id.
        network.Run(0.5);

        var items = new HandItems();
        var handedOn = items.Build(HandItems.Umbrella);
        Color[] seen = [.. people.Select(person => ColorOf(one, person, handedOn))];

        // The first client handed one umbrella on; this one goes backwards with a new one each
        // time.
        Assert.Equal(seen.Reverse(), people.Reverse().Select(person => ColorOf(other, person, items.Build(HandItems.Umbrella))));
        Assert.Distinct(seen);

        static void AddPicture(Host host) => host.Add(new RenderWorld(host));

        Color ColorOf(NetworkClient client, uint person, GameObject umbrella)
        {
            using var entered = client.Host.Enter();
            // Switched off while it changes hands, so that it comes on again under its new holder.
            umbrella.Active = false;
            umbrella.SetParent(client.Objects[person].Object, keepWorldPose: false);
            umbrella.Active = true;
            network.Frame();
            return umbrella.Get<MeshRenderer>().Properties!.BaseColor!.Value;
        }
    }
}
