/*
 * Builds small scenes on the shared _stage and judges the light in them by reading pixels of the
 * rendered picture. The usual path is to set the sky or the quality, add meshes and lamps, call
 * Run, and then read Brightness, Pixel or NameOf. A change shows only after another Run, so tests
 * that compare keep the first reading in a local before they add the thing in question. Pixel 64,
 * 64 serves as the middle, x grows to the right and y grows upwards. Limits are mostly ratios or
 * tolerances, since exact values would tie the tests to one way of shading.
 */
using System.Numerics;
using Quillon.Desktop.Rendering;

namespace Quillon.Rendering.Tests;

/// <summary>Sun, lamps, and what shines back.</summary>
public sealed partial class PictureTests
{
    /// <summary>
    /// The same spot is measured three times: bare, below the roof, and below a roof that casts
    /// nothing. The last reading has to return to the first within 3, which proves that the
    /// darkening came from the shadow and not from the roof standing in the picture.
    /// </summary>
    [Theory]
    [InlineData(0.5f, true, Label = "by day")]
    [InlineData(0.96f, false, Label = "the moon casts none")]
    public void A_roof_throws_its_shadow_on_the_ground(float time, bool isSeen)
    {
        _stage.World.Sky.Time = time;
        var white = new Material("White") { Smoothness = 0 };
        // A pitch of 0.35 looks down by about 20 degrees, so from a height of 3 the middle of the
        // picture meets the ground some 8 units ahead, near z = 0.
        _stage.Camera.Transform.SetPose(new(0, 3, -8), Quaternion.CreateFromYawPitchRoll(0, 0.35f, 0));
        var ground = new MeshBuilder();
        ground.Box(new(-50, -1, -50), new(50, 0, 50));
        _stage.Add(new MeshRenderer(ground.ToMesh("Ground"), white) { IsStatic = true });
        _stage.Run(0.04f);
        var inSun = Brightness(64, 60);

        var roof = _stage.Add(new MeshRenderer(TestStage.Cube(6), white), new(0, 12, -6));
        _stage.Run(0.04f);
        Assert.Equal(isSeen, Brightness(64, 60) < inSun * 0.95f);

        roof.CastsShadow = false;
        _stage.Run(0.04f);
        Assert.Equal(inSun, Brightness(64, 60), 3f);
    }

    /// <summary>
    /// The result is the brightness with the decal divided by that without it, so grounds of
    /// different colour can share limits. If the bare ground reads 100, the first case allows 70 to
    /// 90 and the second 30 to 55: the spot must be fainter where the sun's own shadow is drawn.
    /// </summary>
    [Theory]
    [InlineData(2048, "808080", 0.7f, 0.9f, Label = "it throws a shadow of its own")]
    [InlineData(0, "808080", 0.3f, 0.55f, Label = "shadows are off")]
    [InlineData(0, "FFFFFF", 0.3f, 0.65f, Label = "shadows are off, and the ground is as bright as can be")]
    public void The_spot_below_things_takes_the_light_of_the_sun_only_where_that_throws_no_shadows(int shadowMap, string color, float least, float most)
    {
        _stage.World.Quality = QualitySettings.High with { ShadowMapSize = shadowMap };
        _stage.Camera.Transform.SetPose(new(0, 3, 0), Quaternion.CreateFromYawPitchRoll(0, MathF.PI / 2, 0));
        var ground = new MeshBuilder();
        ground.Box(new(-50, -1, -50), new(50, 0, 50));
        _stage.Add(new MeshRenderer(ground.ToMesh("Ground"), Plain(color)) { IsStatic = true });
        _stage.Run(0.04f);
        var plain = Brightness(64, 64);

        _stage.Host.Scenes.Persistent.Add(Decal.Below(2, 4));
        _stage.Run(0.04f);
        Assert.InRange(Brightness(64, 64) / plain, least, most);
    }

    /// <summary>
    /// The second height makes sure that the mirror plane follows the lake and is not fixed at
    /// zero. Row 52 lies below the middle and so on the water: in column 64 it mirrors the red
    /// cube, in column 10 it looks past the cube and mirrors the sky.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(75)]
    public void Water_mirrors_what_stands_in_it_at_any_height(float level)
    {
        _stage.Camera.Transform.LocalPosition = new(0, level + 1, 0);
        var lake = new MeshBuilder();
        lake.Quad(new(-99, level, 0), new(-99, level, 99), new(99, level, 99), new(99, level, 0));
        _stage.Add(new MeshRenderer(lake.ToMesh("Lake"), new Material("Water") { Kind = SurfaceKind.Water, BaseColor = Color.Black }) { IsStatic = true });
        _stage.Add(new MeshRenderer(TestStage.Cube(10), Plain("FF0000")) { IsStatic = true }, new(0, level + 5, 30));
        _stage.Run(0.04f);
        Assert.Equal(("red", "blue"), (NameOf(64, 52), NameOf(10, 52)));
    }

    /// <summary>
    /// The red wall stands behind the green cube, so a hole in the mirrored cube would show as red.
    /// Green therefore has to exceed one and a half times the red: 90 against 60 would still fail.
    /// </summary>
    [Fact]
    public void A_mirrored_crown_has_no_holes_where_it_hides_the_line_of_sight()
    {
        var lake = new MeshBuilder();
        lake.Box(new(-100, -3, 1), new(100, -2, 25));
        _stage.Add(new MeshRenderer(lake.ToMesh("Lake"), new Material("Water") { Kind = SurfaceKind.Water, BaseColor = Color.Black }) { IsStatic = true });
        _stage.Add(new MeshRenderer(TestStage.Cube(4), Plain("00FF00")) { IsStatic = true }, new(0, 2.5f, 12));
        _stage.Add(new MeshRenderer(TestStage.Cube(40), Plain("FF0000")) { IsStatic = true }, new(0, 0, 50));
        _stage.Run(0.04f);
        var mirrored = Pixel(64, 30);
        Assert.True(mirrored.Y > mirrored.X * 1.5f && mirrored.Y > mirrored.Z, $"seen in the water: {mirrored}");
    }

    /// <summary>
    /// A star would be a jump between pixels two columns apart, while soft changes in the clouds
    /// stay within 8. Neighbours are compared instead of absolute values, so the night sky may have
    /// any brightness.
    /// </summary>
    [Fact]
    public void No_star_shines_through_a_closed_sky()
    {
        (_stage.World.Sky.Time, _stage.World.Sky.Clouds, _stage.Camera.Transform.LocalEuler) = (0, 1, new(-60, 0, 0));
        _stage.Run(0.04f);
        for (var y = 20; y < 108; y++)
        {
            for (var x = 20; x < 108; x += 2)
                Assert.InRange(Brightness(x, y) - Brightness(x + 2, y), -8, 8);
        }
    }

    /// <summary>
    /// The same view is rendered with and without bloom, and only the difference counts. The middle
    /// pixel lies on the wall beside the lamp, so light can reach it there only by spreading. In
    /// the first two cases the emission is zero, and even a strongly lit wall must not gain more
    /// than 6.
    /// </summary>
    [Theory]
    [InlineData("DCD8CC", 0, 0.5f, false, Label = "light stone in the sun")]
    [InlineData("DCD8CC", 0, 0.735f, false, Label = "the same when the sun is low, and strong")]
    [InlineData("000000", 6, 0.5f, true, Label = "a lamp, onto what lies beside it")]
    public void Only_what_shines_by_itself_glows(string wall, float light, float time, bool isGlowing)
    {
        (_stage.World.Quality, _stage.World.PostEffects.Enabled, _stage.World.Sky.Time) = (QualitySettings.High, true, time);
        // CreateWorld turns +Z to the opposite of the forward vector it is given. The camera looks
        // along +Z and thus against SunDirection. The time has to be set before this line, since
        // the direction is read here once.
        var fromSun = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, _stage.World.Sky.SunDirection, Vector3.UnitY));
        _stage.Camera.Transform.LocalRotation = fromSun;
        Put(TestStage.Cube(20), Plain(wall), new(0, 0, 18));
        Put(TestStage.Cube(2), new Material("Lamp") { BaseColor = Color.FromHex(wall), Emission = new(light, light, light) }, new(2, 0, 7.5f));
        var (glowing, plain) = (BrightnessWith(0.5f), BrightnessWith(0));
        // The comparison binds tighter than the equality, so this checks that isGlowing agrees
        // with "brighter by more than 6".
        Assert.True(isGlowing == glowing > plain + 6, $"{plain} without and {glowing} with the glow");

        // Position and rotation both take the camera's turn, so "ahead" is given in the camera's
        // own axes and the cubes face it squarely at any time of day.
        void Put(Mesh mesh, Material material, Vector3 ahead) =>
            _stage.Add(new MeshRenderer(mesh, material), Vector3.Transform(ahead, fromSun)).Transform.LocalRotation = fromSun;

        float BrightnessWith(float bloom)
        {
            _stage.World.PostEffects.Bloom = bloom;
            _stage.Run(0.04f);
            return Brightness(64, 64);
        }
    }

    /// <summary>
    /// The two pixels lie on opposite sides of the lamp, with their midpoint near 115, 108. A glow
    /// that was cut off or shifted near the edge would make them differ by more than 10.
    /// </summary>
    [Fact]
    public void A_lamp_in_the_corner_of_the_picture_glows_to_all_sides()
    {
        _stage.World.Sky.Time = 0;
        _stage.Add(new MeshRenderer(TestStage.Cube(40), Plain("000000")) { IsStatic = true }, new(0, 0, 50));
        _stage.Add(new LampGroup { Positions = [new(1.4f, 1.2f, 3)], Glow = 0.9f });
        _stage.Run(0.04f);
        Assert.Equal(Brightness(107, 101), Brightness(124, 116), 10f);
    }

    /// <summary>
    /// Eight lamps share one place, so their light adds up on the cube. The lower limit shows that
    /// they light it at all, the upper one keeps it short of 255, where differences between its
    /// faces would be lost.
    /// </summary>
    [Fact]
    public void White_things_keep_their_shapes_among_many_lamps()
    {
        _stage.World.Sky.Time = 0;
        _stage.Add(new MeshRenderer(TestStage.Cube(2), Plain("FFFFFF")) { IsStatic = true }, new(0, 0, 6));
        _stage.Add(new LampGroup { Positions = [.. Enumerable.Repeat(new Vector3(0, 4, 4), 8)] });
        _stage.Run(0.04f);
        Assert.InRange(Pixel(64, 64).X, 120, 240);
    }

    /// <summary>
    /// The camera looks straight down, so up in the picture is +Z. Rows 94 and 34 lie equally far
    /// before and behind the middle. The beam has to lift the first by half and leave the second
    /// within 2, which shows that it has a direction.
    /// </summary>
    [Fact]
    public void It_is_dark_between_two_lamps_and_a_beam_reaches_through_it()
    {
        _stage.World.Sky.Time = 0;
        (_stage.Camera.Transform.Position, _stage.Camera.Transform.LocalEuler) = (new(0, 30, 0), new(90, 0, 0));
        var ground = new MeshBuilder();
        ground.Box(new(-50, -1, -50), new(50, 0, 50));
        _stage.Add(new MeshRenderer(ground.ToMesh("Ground"), new Material("Grey") { BaseColor = Color.FromHex("808080"), Smoothness = 0 }) { IsStatic = true });
        _stage.Add(new LampGroup { Positions = [new(-12, 6, 0), new(12, 6, 0)], Range = 20 });
        _stage.Run(0.04f);
        var (between, ahead, behind) = (Brightness(64, 64), Brightness(64, 94), Brightness(64, 34));
        Assert.True(between < Brightness(20, 64) * 0.6f, $"{between} between, {Brightness(20, 64)} below");

        _stage.Add(new Light { Angle = 90, Range = 28, Height = 0.65f }, new(0, 0.65f, 0));
        _stage.Run(0.04f);
        Assert.True(Brightness(64, 70) > between * 1.5f && Brightness(64, 94) > ahead * 1.5f, "the beam lights the ground from its lamp on");
        Assert.Equal(behind, Brightness(64, 34), 2f);
    }

    /// <summary>
    /// The camera looks up at the underside of the cube, which a lamp close below it already
    /// lights. Adding the strong beam may not lower that reading, nor raise it by more than a
    /// fifth: from 100 it may go to 120.
    /// </summary>
    [Fact]
    public void Headlights_neither_darken_the_vault_of_a_tunnel_nor_outshine_its_lamps()
    {
        _stage.World.Sky.Time = 0;
        _stage.Camera.Transform.LocalEuler = new(-90, 0, 0);
        _stage.Add(new MeshRenderer(TestStage.Cube(8), Plain("808080")) { IsStatic = true }, new(0, 12, 0));
        _stage.Add(new LampGroup { Positions = [new(0, 7.5f, 0)], Height = 8, Range = 24, OnlyAtNight = false });
        _stage.Run(0.04f);
        var lit = Brightness(64, 64);

        _stage.Add(new Light { Angle = 90, Range = 28, Height = 0.65f, Intensity = 3 }, new(0, 0, -6));
        _stage.Run(0.04f);
        Assert.InRange(Brightness(64, 64), lit, lit * 1.2f);
    }

    /// <summary>
    /// The cube is measured before the lamps exist, so the moonless or moonlit rest of the night
    /// cancels out. More than 5 above that reading counts as lit.
    /// </summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(60, false)]
    public void Lamps_light_the_street_and_not_the_rooms_far_below(float above, bool isLit)
    {
        _stage.World.Sky.Time = 0;
        _stage.Add(new MeshRenderer(TestStage.Cube(2), Plain("FFFFFF")) { IsStatic = true }, new(0, 0, 6));
        _stage.Run(0.04f);
        var dark = Brightness(64, 64);
        _stage.Add(new LampGroup { Positions = [new(0, above, 3)] });
        _stage.Run(0.04f);
        Assert.Equal(isLit, Brightness(64, 64) > dark + 5);
    }

    /// <summary>
    /// A spot counts only if it takes more than a fifth of the light: from 100 the reading must
    /// fall below 80. A fainter one passes as none.
    /// </summary>
    [Theory]
    [InlineData(0.5f, true, false)] // the sun throws a shadow
    [InlineData(0.5f, false, true)] // indoors
    [InlineData(0f, true, true)]
    public void Somebody_without_a_shadow_has_a_spot_below_them(float time, bool isOutside, bool hasSpot)
    {
        (_stage.World.Sky.Time, _stage.World.Sky.IsMainLightOn) = (time, isOutside);
        (_stage.Camera.Transform.Position, _stage.Camera.Transform.LocalEuler) = (new(0, 6, 0), new(90, 0, 0));
        var ground = new MeshBuilder();
        ground.Box(new(-9, -1, -9), new(9, 0, 9));
        var floor = _stage.Add(new MeshRenderer(ground.ToMesh("Ground"), new Material("White") { Smoothness = 0 }) { IsStatic = true });
        _stage.Run(0.04f);
        var light = Brightness(64, 64);
        floor.Object.Add(Decal.Below(2, 2));
        _stage.Run(0.04f);
        Assert.Equal(hasSpot, Brightness(64, 64) < light * 0.8f);
    }
}
