/*
 * Builds the sheets on which clothes, hair and faces are checked. Sheets names each group and
 * feeds it functions that turn one look into another. Whole, Heads, Feet and Hands apply such a
 * function to the plain man and woman, while InPoses, Moods and Portraits take finished looks. All
 * of them freeze people with Pose and line them up with Row. The groups are lazy, so people are
 * built only while a group is enumerated, and again each time it is.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Hair;
using Korvane.Content.People.Wardrobe;
using Quillon;
using Quillon.Animation;
using Quillon.Rendering;

namespace Korvane.Sheets;

/// <summary>Everything that people wear, each on a man and on a woman.</summary>
internal sealed class PeopleExhibits(Host host)
{
    /// <summary>
    /// OnDuty takes numbers from Uniforms upwards as the vested ones, and the sheet asks for two of
    /// those. Outfits counts men and women together, so 200 gives 100 of each.
    /// </summary>
    private const int Uniforms = 6, Outfits = 200;

    /// <summary>In which clothes meet each other and the body, each seen from a side of its own that changes from look to look.</summary>
    private static readonly (string Clip, float Share, float Yaw)[] Poses =
        [("stand", 0, 165), ("walk", 0.05f, 95), ("run", 0.1f, 20), ("sit_chair", 0, 140), ("drive", 0, 215), ("crouch_walk", 0.3f, 60)];

    private static readonly PersonLook Man = new() { Clothes = [Worn.Of("shirt_tee", 3), Worn.Of("trousers_jeans"), Worn.Of("shoes_sneakers")] };
    /// <summary>
    /// Must stay below Man: static fields are set in the order in which they are written, and this
    /// one copies his clothes.
    /// </summary>
    private static readonly PersonLook Woman = Man with { IsWoman = true, Hair = HairStyle.Long, Skin = Tones.Skin[2] };

    /// <summary>Bare, light and long: what shows inside of a jacket and what may poke through it.</summary>
    private static readonly Func<PersonLook, PersonLook>[] Under =
    [
        static look => look.Without(ClothesSlot.Shirt),
        static look => look,
        static look => look with { Clothes = [Worn.Of("shirt_plaid"), Worn.Of("trousers_slim", 2), Worn.Of("shoes_boots")] },
    ];

    /// <summary>
    /// Appends the garment without clearing its slot as Of does, so the look passed in shouldn't
    /// wear anything there yet.
    /// </summary>
    private static readonly IEnumerable<Func<PersonLook, PersonLook>> Hooded = Garments.All.Where(static garment => garment.TucksHair)
        .Select(static jacket => (Func<PersonLook, PersonLook>)(look => look with { Clothes = [.. look.Clothes, Worn.Of(jacket.Id)] }));

    /// <summary>
    /// Shared by everybody whom Pose builds, the drivers in the vehicle exhibits included.
    /// </summary>
    private readonly PersonMeshes _meshes = new();

    public IEnumerable<(string Name, IEnumerable<Exhibit> Exhibits)> Sheets =>
    [
        ("tops", Of(ClothesSlot.Shirt, ClothesSlot.Jacket).Select(Whole)),
        ("legwear", Of(ClothesSlot.Legs, ClothesSlot.Armor, ClothesSlot.Accessory).Select(Whole)),
        ("uniforms", Enumerable.Range(0, Uniforms + 2).Select(static i => (Func<PersonLook, PersonLook>)(look => OnDuty(look, i))).Select(Whole)),
        ("outfits", Enumerable.Range(0, Outfits).Select(Outfit)),
        ("layers", from over in Of(ClothesSlot.Jacket, ClothesSlot.Armor, ClothesSlot.Accessory).Prepend(static look => look)
            from under in Under
            from one in Both(look => over(under(look))).Index()
            select InPoses(one.Item, one.Index)),
        ("headwear", Of(ClothesSlot.Hat, ClothesSlot.Glasses, ClothesSlot.Mask)
            .Select(static wear => (Func<PersonLook, PersonLook>)(look => wear(look with { Face = 2 }))).Select(Heads)), // the longest nose and the fullest cheeks
        ("hats", from wear in Of(ClothesSlot.Hat, ClothesSlot.Mask).Concat(Hooded) from style in Enum.GetValues<HairStyle>().Skip(1)
            select Heads(look => wear(look with { Hair = style, HairColor = Tones.Hair[4] }))), // light hair, which shows where it pokes through
        ("shoes", Of(ClothesSlot.Feet).Select(Feet).Concat(Of(ClothesSlot.Gloves, ClothesSlot.Watch, ClothesSlot.Bracelet).Select(Hands))),
        ("hair", Enum.GetValues<HairStyle>().Skip(1).Select(style => Heads(look =>
            look with { Hair = style, HairColor = Tones.Hair[(int)style % 7], Beard = look.IsWoman ? default : (BeardStyle)((int)style % 5) }))),
        ("faces", Faces.Men.Select((_, i) => Moods(Man with { Face = i, Skin = Tones.Skin[i % Tones.Skin.Count] }))
            .Concat(Faces.Women.Select((_, i) => Moods(Woman with { Face = i, Skin = Tones.Skin[i % Tones.Skin.Count], Hair = HairStyle.Bob + i % 5 })))),
    ];

    /// <param name="share">Of the clip.</param>
    public GameObject Pose(PersonLook look, string clip, float share = 0.5f, Mood mood = Mood.Calm)
    {
        var person = PersonBuilder.Build(look, _meshes.Dress(look), host.Time);
        var animator = person.Get<SkeletonAnimator>();
        // Speed 0 holds the clip at its start, so share alone decides which moment is seen: 0.3
        // shows the clip three tenths in.
        animator.Base.Play(new ClipMotion((look.IsWoman ? ClipBook.Women : ClipBook.Men)[clip]) { Start = share, Speed = 0 }, 0);
        animator.Constraints.Add(new Expression(static () => 0, () => mood, 0) { Weight = 1 });
        return person;
    }

    /// <summary>
    /// One function for each garment in the slots. It takes off what the look wears in that slot
    /// before it adds the garment, so new shoes replace the sneakers, while a jacket joins shirt,
    /// trousers and shoes.
    /// </summary>
    private static IEnumerable<Func<PersonLook, PersonLook>> Of(params ClothesSlot[] slots) => slots.SelectMany(Garments.In).Select(static garment =>
        (Func<PersonLook, PersonLook>)(look => look with { Clothes = [.. look.Without(garment.Slot).Clothes, Worn.Of(garment.Id)] }));

    /// <summary>After the six services come police and garrison in their vests.</summary>
    private static PersonLook OnDuty(PersonLook look, int number)
    {
        // Vested numbers borrow the colours of a service: 6 gives 1 and 7 gives 3.
        var service = number < Uniforms ? number : 1 + (number - Uniforms) * 2;
        // The service is passed as the colour of each of the four items, so they all need a colour
        // for every service from 0 to 5.
        look = ((int[])[1490, 1590, 1690, 2490]).Aggregate(look, (dressed, item) => dressed.Wearing(ClothesOf(item), service));
        // Number 6 wears item 1802 over the uniform and number 7 item 1803.
        return number < Uniforms ? look : look.Wearing(ClothesOf(1802 + number - Uniforms));

        static Clothes ClothesOf(int item) => (Clothes)ItemCatalogue.Get(item).Effect!;
    }

    /// <summary>What somebody may have bought, one thing after the other.</summary>
    private Exhibit Outfit(int number)
    {
        // A seed made from the number repeats the same draws on each run, so pictures can be
        // compared. Another draw, or another order of them, changes the outfits.
        var random = new Random(number * 7919);
        // Neighbours share a stranger's number: 6 is the man and 7 the woman of number 3. Their
        // own clothes go, and size and build are set alike, so that outfits differ by what is
        // drawn below.
        var look = Crowd.Stranger((uint)number / 2, isWoman: number % 2 == 1) with { Clothes = [], Size = 1, Build = 0 };
        foreach (var slot in ItemCatalogue.All.Select(static item => item.Effect).OfType<Clothes>()
            .Where(clothes => clothes.Wearer != (look.IsWoman ? Wearer.Men : Wearer.Women)).GroupBy(static clothes => clothes.Slot))
        {
            // Drawn even if the slot then stays empty; a colour is drawn only for what is worn.
            var item = slot.ElementAt(random.Next(slot.Count()));
            if (random.NextDouble() < ChanceOf(slot.Key))
                look = look.Wearing(item, random.Next(item.Colors.Count));
        }

        return InPoses(look, number / 2);

        // NextDouble stays below 1, so a chance of 1 always dresses the slot and 0 never does.
        // Legs are therefore never bare as long as the catalogue has something for them.
        static double ChanceOf(ClothesSlot slot) => slot switch
        {
            ClothesSlot.Head or ClothesSlot.Hair => 0,
            ClothesSlot.Legs => 1,
            ClothesSlot.Shirt or ClothesSlot.Feet => 0.95,
            ClothesSlot.Jacket => 0.5,
            ClothesSlot.Mask or ClothesSlot.Armor => 0.12,
            _ => 0.3,
        };
    }

    /// <param name="turn">Counts quarters by which each pose is turned.</param>
    private Exhibit InPoses(PersonLook look, int turn) =>
        new(Row(0.58f, Poses.Select(pose => (Pose(look, pose.Clip, pose.Share), pose.Yaw + turn * 90, 0f))), new(0, 0.92f, 0), 2.02f);

    private Exhibit Whole(Func<PersonLook, PersonLook> dress)
    {
        // Gives six people: the man idle, walking and sitting, then the woman likewise.
        var row = Row(0.61f, from look in Both(dress)
            from pose in ((string Clip, float Yaw)[])[("idle", 170), ("walk", 25), ("sit_chair", 145)]
            select (Pose(look, pose.Clip, 0.05f), pose.Yaw, 0f));
        var stool = new MeshBuilder();
        stool.Box(new(-0.19f, 0, -0.2f), new(0.19f, 0.41f, 0.16f));
        // Places 2 and 5 are the sitting ones, so these numbers must follow any change to the
        // poses above. The stool hangs on the person and turns along.
        foreach (var sitting in (GameObject[])[row.Children[2], row.Children[5]])
            sitting.Add(new MeshRenderer(stool.ToMesh("Stool"), new Material("Stool") { BaseColor = Color.FromHex("B4573D") }));
        return new(row, new(0.12f, 0.92f, 0), 2.25f);
    }

    private Exhibit Heads(Func<PersonLook, PersonLook> dress) => Portraits(0.3f, from look in Both(dress)
        from yaw in (float[])[160, 50]
        select (look, yaw, Mood.Calm));

    private Exhibit Moods(PersonLook look) =>
        Portraits(0.22f, [(look, 180, Mood.Calm), (look, 160, Mood.Glad), (look, 195, Mood.Angry), (look, 205, Mood.Laughing)]);

    /// <summary>
    /// The lift puts each face joint at a height of 1.7, so that the taller and the shorter figure
    /// fill the picture alike.
    /// </summary>
    private Exhibit Portraits(float width, IEnumerable<(PersonLook Look, float Yaw, Mood Mood)> people) => new(
        Row(width, people.Select(one => (Pose(one.Look, "idle", mood: one.Mood), one.Yaw, 1.7f - Figure.For(one.Look.IsWoman).Joints.Face.Y))),
        new(width * 0.2f, 1.65f, 0), width * 2.3f);

    /// <summary>
    /// The skirt leaves her legs open to view, where his jeans show how trousers meet the shoe.
    /// </summary>
    private Exhibit Feet(Func<PersonLook, PersonLook> dress) => new(Row(0.85f,
    [
        (Pose(dress(Man), "walk", 0.05f), 130, 0),
        (Pose(dress(Woman with { Clothes = [Worn.Of("trousers_skirt")] }), "walk", 0.05f), 70, 0),
    ]), new(0, 0.25f, 0), 1) { Pitch = 12 };

    private Exhibit Hands(Func<PersonLook, PersonLook> dress) =>
        new(Row(0.55f, Both(dress).Select(look => (Pose(look, "watch", 0.3f), 170f, 0f))), new(0, 1.1f, 0), 0.75f) { Pitch = 20 };

    /// <summary>
    /// The man always comes first; Whole counts on it, and in the layers his index 0 and her 1 turn
    /// her poses a quarter further.
    /// </summary>
    private static PersonLook[] Both(Func<PersonLook, PersonLook> dress) => [dress(Man), dress(Woman)];

    private static GameObject Row(float step, IEnumerable<(GameObject Person, float Yaw, float Lift)> people)
    {
        // The array gives the length and keeps the lazy query from building everybody twice.
        var (row, all) = (new GameObject("People"), people.ToArray());
        for (var i = 0; i < all.Length; i++)
        {
            // Centres the row on zero: two people at a step of 0.3 stand at -0.15 and 0.15.
            // Dividing by 2f keeps the half step that even counts need.
            all[i].Person.Transform.LocalPosition = new Vector3((i - (all.Length - 1) / 2f) * step, all[i].Lift, 0);
            all[i].Person.Transform.LocalEuler = new(0, all[i].Yaw, 0);
            row.Add(all[i].Person);
        }

        return row;
    }
}
