/*
 * Builds garments and dressed people and checks their geometry, mostly without a running host.
 * Dress turns a PersonLook into levels of detail that share one list of materials. A vertex's slot
 * is an index into that list, which is how the tests find skin, hair or a garment among the
 * vertices. Heights are in metres from the floor, and the front of the body faces +Z.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Content.People.Hair;
using Korvane.Content.People.Wardrobe;
using Quillon;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Content.Tests.People;

public class PersonMeshesTests
{
    [Fact]
    public void Everything_in_the_shops_fits_men_and_women()
    {
        // Each garment is built for a man and for a woman. The builds run on several threads at
        // once, so Build must not rely on shared state that it changes without care.
        Parallel.ForEach(Garments.All.SelectMany(garment => new[] { (garment, false), (garment, true) }), item =>
        {
            var (garment, isWoman) = item;
            var mesh = garment.Build(isWoman, detail: 2);

            Assert.True(mesh.Indices.Length > 60, $"{garment} has hardly any triangles");
            // A garment may reach below the floor by as much as its own Rise, plus 2 cm of
            // tolerance.
            Assert.True(mesh.Bounds.Min.Y + garment.Rise > -0.02f && mesh.Bounds.Max.Y < 2.05f, $"{garment} leaves the body");
            // Weights are bytes that share out 255 among four bones. A sum that rounding leaves at
            // 254 fails too.
            Assert.All(mesh.Skin!.Weights.SelectMany(static row => row),
                weight => Assert.Equal(255, weight.Weight0 + weight.Weight1 + weight.Weight2 + weight.Weight3));
        });
        // The excepted slots are held to no minimum choice.
        Assert.All(Enum.GetValues<ClothesSlot>().Except([ClothesSlot.Head, ClothesSlot.Hair, ClothesSlot.Armor, ClothesSlot.Bracelet]),
            slot => Assert.True(Garments.In(slot).Count() >= 5, $"Too little choice for {slot}"));
    }

    [Theory]
    [InlineData("gloves_leather", "LeftHandIndex3", Label = "gloves bend with the fingers")]
    [InlineData("trousers_skirt", "LeftSkirt", Label = "a skirt swings")]
    [InlineData("jacket_coat", "LeftTail", Label = "and so do the tails of a coat")]
    public void A_garment_follows_its_bones(string garment, string bone) =>
        Assert.Contains(Garments.Get(garment).Build(isWoman: true, detail: 2).Skin!.Weights.SelectMany(static row => row),
            weight => weight.Bone0 == HumanRig.Bone(bone) || weight.Bone1 == HumanRig.Bone(bone) || weight.Bone2 == HumanRig.Bone(bone));

    [Theory]
    [InlineData("jacket_blazer trousers_slim", "Skin", 0.13f, 1.33f, 1.5f, Label = "bare shoulders below a jacket")]
    [InlineData("jacket_coat trousers_slim", "Skin", 0.13f, 1.33f, 1.5f, Label = "or a coat")]
    [InlineData("jacket_blazer shirt_plaid trousers_slim", "shirt_plaid", 0, 0.8f, 1.1f, Label = "a long shirt below closed buttons")]
    [InlineData("jacket_leather shirt_tee trousers_slim", "shirt_tee", 0.125f, 0.8f, 1.4f, Label = "a shirt beside the front of an open jacket")]
    [InlineData("shirt_plaid trousers_jeans", "trousers_jeans", 0, 1.01f, 1.2f, Label = "a waist below a shirt")]
    [InlineData("shirt_tank trousers_slim", "Skin", 0, 0.2f, 1.2f, Label = "the belly below a top without sleeves")]
    [InlineData("trousers_shorts", "Skin", 0, 0.6f, 0.95f, Label = "thighs in shorts")]
    [InlineData("trousers_skirt", "Skin", 0, 0.72f, 0.95f, Label = "and in a skirt")]
    public void What_clothes_cover_cannot_poke_through_them(string clothes, string material, float aside, float low, float high)
    {
        // The row's numbers bound a region on both sides of the body. In the first case no skin
        // may remain between 1.33 and 1.5 metres up, from 13 to 30 cm off the middle. What is
        // farther out, such as hands, is not looked at.
        var person = new PersonMeshes().Dress(new PersonLook { Clothes = [.. clothes.Split(' ').Select(static id => Worn.Of(id))] });

        var below = person.Levels[0].Vertices.Where(vertex => person.Materials[vertex.Slot].Name == material).ToList();
        // The material has to survive somewhere else, or a misspelt name would pass the next
        // check.
        Assert.NotEmpty(below);
        Assert.DoesNotContain(below, vertex => MathF.Abs(vertex.Position.X) is var x && x >= aside && x < 0.3f && vertex.Position.Y > low && vertex.Position.Y < high);
    }

    [Theory]
    [InlineData("jacket_hoodie", HairStyle.Long, false)]
    [InlineData("jacket_raincoat", HairStyle.Wavy, true)]
    public void Long_hair_goes_down_inside_of_a_hood(string jacket, HairStyle style, bool isWoman)
    {
        var look = new PersonLook { IsWoman = isWoman, Hair = style, Clothes = [Worn.Of("shirt_tee")] };
        var neck = Figure.For(isWoman).Joints.Neck.Y;

        // Without a hood the same hair must hang more than 7 cm below the neck joint, which proves
        // that the next result is due to the jacket.
        Assert.True(LowestHair(look) < neck - 0.07f);
        Assert.True(LowestHair(look with { Clothes = [Worn.Of(jacket)] }) > neck - 0.07f, "Hair comes out below the hood");

        static float LowestHair(PersonLook look)
        {
            var person = new PersonMeshes().Dress(look);
            return person.Levels[0].Vertices.Where(vertex => person.Materials[vertex.Slot].Name == "Hair").Min(static vertex => vertex.Position.Y);
        }
    }

    [Theory]
    [InlineData("mask_medical")]
    [InlineData("mask_bandana")]
    [InlineData("mask_bag")]
    public void The_longest_nose_stays_behind_a_mask(string mask)
    {
        // Face is an index into the list of faces, so the longest nose is looked up by its place
        // there.
        var face = Faces.Men.Index().MaxBy(static face => face.Item.NoseLength).Index;
        var person = new PersonMeshes().Dress(new() { Face = face, Clothes = [Worn.Of(mask)] });

        // Compares the foremost points above 1.5 metres, which leaves the chest and feet out. Skin
        // may come as far forward as the mask but no farther.
        Assert.InRange(FrontOf("Skin"), 0, FrontOf(mask));

        float FrontOf(string material) => person.Levels[0].Vertices.Where(vertex => person.Materials[vertex.Slot].Name == material && vertex.Position.Y > 1.5f).Max(static vertex => vertex.Position.Z);
    }

    [Theory]
    [InlineData("trousers_shorts", false, 0.555f, Label = "shorts")]
    [InlineData("shirt_tee", true, 0.925f, Label = "a shirt")]
    public void Hems_run_straight(string garment, bool isWoman, float height)
    {
        // Takes whatever lies lower than 6 mm above the hem. For shorts at 0.555 that is
        // everything below 0.561, and each of these heights must then be within 3 mm of 0.555, so
        // neither a dip nor a ragged edge passes.
        var hem = Garments.Get(garment).Build(isWoman).Vertices.Select(static vertex => vertex.Position.Y).Where(y => y < height + 0.006f).ToList();

        // Guards against a hem that has moved up, which would leave nothing to compare.
        Assert.True(hem.Count > 20);
        Assert.All(hem, y => Assert.Equal(height, y, 0.003f));
    }

    [Fact]
    public void High_heels_stand_on_the_floor_like_the_toes()
    {
        var vertices = new PersonMeshes().Dress(new PersonLook { IsWoman = true, Clothes = [Worn.Of("shoes_dance")] }).Levels[0].Vertices;

        // Heights are rounded to whole centimetres. The strip at the heel and the one at the toes
        // both touch the floor, while the arch between them stays 3 to 5 cm above it.
        Assert.Equal((0, 0), (Lowest(-0.1f, -0.02f), Lowest(0.11f, 0.2f)));
        Assert.InRange(Lowest(0, 0.02f), 3, 5);

        double Lowest(float back, float front) => Math.Round(vertices.Where(at => at.Position.Z > back && at.Position.Z < front).Min(at => at.Position.Y) * 100);
    }

    [Theory]
    [InlineData(0.1f, 1.7f, false, Label = "in the head")]
    [InlineData(0.3f, 1.1f, false, Label = "in the belly")]
    [InlineData(0.7f, 1.7f, true, Label = "face to face")]
    public void Nobody_is_seen_from_inside(float ahead, float height, bool isSeen)
    {
        using var host = new TestHost();
        host.Host.Add(new RenderWorld(host.Host));
        var (look, eye) = (new PersonLook(), new GameObject());
        // A bracelet is the whole mesh here, so the camera is inside the body without being inside
        // what is drawn.
        var person = PersonBuilder.Build(look, new PersonMesh([Garments.Get("bracelet_gold").Build(isWoman: false)], [new("Skin")]), host.Host.Time);
        eye.Add(new Camera());
        eye.Transform.Position = new(0, height, ahead);
        host.Host.Scenes.Active.Add(person);
        host.Host.Scenes.Active.Add(eye);
        host.Run(0.1);

        Assert.Equal(isSeen, person.Get<SkinnedMeshRenderer>().Visible);
    }

    [Fact]
    public void A_dressed_person_gets_cheaper_with_distance_and_keeps_the_materials()
    {
        var meshes = new PersonMeshes();
        var person = meshes.Dress(new PersonLook
        {
            IsWoman = true, Build = 1,
            Clothes = [Worn.Of("shirt_tee"), Worn.Of("trousers_skirt"), Worn.Of("hat_helmet"), Worn.Of("glasses_sun")]
        });

        var sizes = person.Levels.Select(mesh => mesh.Vertices.Length).ToArray();
        // Each step must save more than half the vertices: after 10,000 the next level has fewer
        // than 5,000, and the one after it fewer than half of those.
        Assert.True(sizes[1] < sizes[0] / 2 && sizes[2] < sizes[1] / 2, string.Join('/', sizes));
        // All levels are drawn with the same materials, so each must keep the full number of slots
        // even where a part has become tiny.
        Assert.All(person.Levels, mesh => Assert.Equal(person.Materials.Length, mesh.SlotCount));
        Assert.DoesNotContain(person.Materials, material => material.Name == "glasses_sun"); // below the helmet
    }

    [Fact]
    public void Who_comes_into_view_is_written_out_without_garbage()
    {
        var meshes = new PersonMeshes();
        // Two builds of the same look share their triangles and differ in where the vertices are,
        // which the checks at the end rely on.
        var (stout, usual) = (meshes.Dress(new PersonLook { Build = 1 }).Levels[1], meshes.Dress(new PersonLook()).Levels[1]);
        // The buffers are made outside of the measured code, so that just the writing counts.
        var (vertices, indices) = (new MeshVertex[stout.VertexCount], new uint[stout.IndexCount]);

        Assert.Equal(0, Allocations.Of(() =>
        {
            // Drops the vertices first, so that CopyTo has to work without an array left from
            // before.
            stout.ForgetVertices();
            stout.CopyTo(vertices, indices);
        }));
        Assert.Equal(usual.Indices, indices);
        Assert.NotEqual(usual.Vertices, vertices);
        // Including a point that lies within the bounds leaves them unchanged, so equality means
        // the bounds already fit the stout body.
        Assert.All(vertices, vertex => Assert.True(stout.Bounds.Include(vertex.Position) == stout.Bounds));
    }

    [Fact]
    public void Not_even_the_richest_outfit_is_too_heavy_to_draw()
    {
        var look = new PersonLook { Hair = HairStyle.Curly, Beard = BeardStyle.Full };
        string[] everything = ["hat_fedora", "glasses_round", "shirt_plaid", "jacket_coat", "trousers_cargo", "shoes_boots", "gloves_tactical",
            "bag_hiking", "watch_steel", "bracelet_beads"];
        var person = new PersonMeshes().Dress(look with { Clothes = [.. everything.Select(id => Worn.Of(id))] });

        // Three indices make a triangle, so the upper limit stands for 36,000 indices. The lower
        // limits catch an outfit that has lost its parts.
        Assert.InRange(person.Levels[0].Indices.Length / 3, 6_000, 12_000);
        Assert.InRange(person.Levels[^1].Indices.Length / 3, 300, 2_500);
    }
}
