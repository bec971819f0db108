/*
 * Runs PersonDetail in a test host and reads Visible and Presence from the renderers it controls.
 * Most scenes come from LookAtPlayer, which puts the camera near the origin with the player ahead
 * on +Z, so a person's x and z can be read as distances beside and before the camera. The tests
 * let some frames pass before they look, since presence takes time to change. The one about
 * appearing people looks at once instead, because there the first picture counts.
 */
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Quillon;
using Quillon.Animation;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Content.Tests.People;

public sealed class PersonDetailTests
{
    [Theory]
    [InlineData(0, 0, false)]       // around the camera
    [InlineData(0, 1.3f, false)]    // right before it
    [InlineData(0.8f, 0.9f, true, true)] // beside the view, with a head as large as the player
    [InlineData(1.2f, 1.2f, true, true)] // beside the player's shoulder, with half the body below the picture
    [InlineData(1.8f, 1.3f, true)]
    [InlineData(0, 3, true, true)]  // closer to the player than to the camera
    [InlineData(0.8f, 3, true)]
    [InlineData(0, 4.5f, true, false, true)] // the player
    [InlineData(0, 4.5f, true)]     // the body of a player who lies on the ground
    [InlineData(0, 6, true)]
    [InlineData(0, -1.3f, true, true)] // about to come past the camera
    [InlineData(0, -2.5f, true)]
    public void Nobody_hides_the_player(float x, float ahead, bool isShown, bool isSeenThrough = false, bool isPlayer = false)
    {
        using var test = new TestHost();
        var world = test.Host.Add(new RenderWorld(test.Host));
        var player = LookAtPlayer(test);
        var person = new GameObject("Person");
        var renderer = new MeshRenderer(new Mesh("Body", [], [], []), new Quillon.Rendering.Material("Skin"));
        person.Add(renderer);
        person.Add(new PersonDetail(person.Add(new SkeletonAnimator(HumanRig.For(isWoman: false))), renderer));
        test.Scene.Add(person);
        // The player is what the camera follows, so a person beneath it counts as the player. The
        // position is set after this step, so that it holds whichever parent the person has.
        if (isPlayer)
            player.Add(person);
        person.Transform.Position = new(x, 0, ahead);

        test.Frames(30);
        Assert.Equal(isShown, renderer.Visible);
        // Below half presence counts as seen through. For somebody hidden the presence is left out
        // of the check, so such rows keep isSeenThrough false.
        Assert.Equal(isSeenThrough, isShown && renderer.Presence < 0.5f);
        Assert.NotNull(world.LeadingCamera);
    }

    [Fact]
    public void Whoever_sways_at_the_edge_of_the_view_stays_as_they_are()
    {
        using var test = new TestHost();
        test.Host.Add(new RenderWorld(test.Host));
        LookAtPlayer(test);
        var person = new GameObject("Person");
        var body = new MeshRenderer(new Mesh("Body", [], [], []), new Quillon.Rendering.Material("Skin"));
        person.Add(body);
        person.Add(new PersonDetail(person.Add(new SkeletonAnimator(HumanRig.For(isWoman: false))), body));
        test.Scene.Add(person);

        // One person is moved through the four places in turn, so each result depends on the one
        // before. At 0.46 they stay faded when they come from 0.39 but stay whole when they come
        // from 0.6. That gap between the two limits keeps a swaying person from flickering.
        Assert.Equal([0.3f, 0.3f, 1, 1], ((float[])[0.39f, 0.46f, 0.6f, 0.46f]).Select(aside =>
        {
            person.Transform.Position = new(aside, 0, 3);
            test.Frames(30);
            return body.Presence;
        }));
    }

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.54f, 0.5f)]
    [InlineData(0.9f, 1)]
    public void The_player_fades_before_the_camera_is_inside(float distance, float presence)
    {
        using var test = new TestHost();
        test.Host.Add(new RenderWorld(test.Host));
        var player = new GameObject("Player");
        var body = new MeshRenderer(new Mesh("Body", [], [], []), new Quillon.Rendering.Material("Skin"));
        player.Add(body);
        player.Add(new PersonDetail(player.Add(new SkeletonAnimator(HumanRig.For(isWoman: false))), body));
        var eye = new GameObject("Eye");
        // The camera starts behind the player by the tested distance, at chest height.
        eye.Transform.LocalPosition = new(0, 1.2f, -distance);
        eye.Add<Camera>();
        eye.Add(new FollowCamera { Target = player.Transform });
        test.Scene.Add(player);
        test.Scene.Add(eye);

        test.Frames(60);
        // A hidden body counts as presence 0, whatever value its Presence was left with.
        Assert.Equal(presence, body.Visible ? body.Presence : 0, 0.15f);
    }

    [Theory]
    [InlineData(1.3f, 0.5f, 0)] // right before the camera
    [InlineData(3, 0.5f, 0.3f)]
    [InlineData(3, 1.5f, 1)] // beside the view
    public void One_sees_through_umbrellas_that_reach_into_the_view(float ahead, float aside, float presence)
    {
        using var test = new TestHost();
        test.Host.Add(new RenderWorld(test.Host));
        LookAtPlayer(test);
        var person = new GameObject("Person");
        var animator = person.Add(new SkeletonAnimator(HumanRig.For(isWoman: false)));
        person.Add(new PersonDetail(animator, person.Add(new MeshRenderer(new Mesh("Body", [], [], []), new Quillon.Rendering.Material("Skin")))));
        var shape = new MeshBuilder();
        // The box reaches half a metre to each side. With its owner 0.5 aside its inner edge
        // touches the middle of the view, and with 1.5 aside it begins a metre away from it.
        shape.Box(new(-0.5f, 1.1f, -0.5f), new(0.5f, 2, 0.5f));
        var umbrella = new GameObject("Umbrella");
        var cloth = umbrella.Add(new MeshRenderer(shape.ToMesh("Umbrella"), new Quillon.Rendering.Material("Cloth")));
        // PersonDetail is given just the body's renderer, so it has to find the umbrella among the
        // person's children.
        person.Add(umbrella);
        person.Transform.Position = new(aside, 0, ahead);
        test.Scene.Add(person);

        test.Frames(60);
        Assert.Equal(presence, cloth.Presence, 0.01f);

        // The same person moves far aside, which shows that the fading is undone completely and
        // not just stopped.
        person.Transform.Position = new(20, 0, 0);
        test.Frames(60);
        Assert.Equal(1, cloth.Presence);
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(15, 1)]
    [InlineData(100, 3)]
    public void Whoever_appears_has_no_more_triangles_than_can_be_seen_from_the_first_picture_on(float metres, int level)
    {
        using var test = new TestHost();
        var world = test.Host.Add(new RenderWorld(test.Host));
        // Fixes the detail bias, so that the distances above lead to the same levels whatever the
        // default quality is.
        world.Quality = world.Quality with { DetailBias = 1 };
        var eye = new GameObject("Eye");
        eye.Add<Camera>();
        test.Scene.Add(eye);
        // The camera gets a frame before the person exists. None follows after the person is
        // added, so the level has to be chosen on entering the scene.
        test.Frames(1);

        var person = new GameObject("Person");
        person.Transform.Position = new(0, 0, metres);
        // ToArray is needed here: a lazy sequence would add new renderers each time it is read.
        var levels = Enumerable.Range(0, 4).Select(_ => person.Add(new MeshRenderer(new Mesh("Body", [], [], []), new Quillon.Rendering.Material("Skin")))).ToArray();
        person.Add(new PersonDetail(person.Add(new SkeletonAnimator(HumanRig.For(isWoman: false))), levels));
        test.Scene.Add(person);

        Assert.Equal(level, Array.FindIndex(levels, static shown => shown.Visible));
        // FindIndex stops at the first visible level, so this makes sure that no second one is
        // drawn along with it.
        Assert.Single(levels, static shown => shown.Visible);
    }

    /// <summary>
    /// Adds a camera that follows a player 4.5 metres ahead of it and a little lower. The player is
    /// returned so that a test can put a body beneath it. It has none of its own, so what a test
    /// sees comes from the people it adds.
    /// </summary>
    private static GameObject LookAtPlayer(TestHost test)
    {
        var (player, eye) = (new GameObject("Player"), new GameObject("Eye"));
        player.Transform.LocalPosition = new(0, 1.5f, 4.5f);
        eye.Transform.LocalPosition = new(0, 1.6f, 0);
        eye.Add<Camera>();
        eye.Add(new FollowCamera { Target = player.Transform });
        test.Scene.Add(player);
        test.Scene.Add(eye);
        return player;
    }
}
