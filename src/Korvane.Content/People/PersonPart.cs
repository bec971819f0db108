using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.People.Body;
using Korvane.Content.People.Hair;
using Korvane.Content.People.Shaping;
using Korvane.Content.People.Wardrobe;
using Korvane.Content.Storage;
using Quillon.Rendering;

namespace Korvane.Content.People;

/// <summary>A piece of a person that others can wear too, as it lies in a stock.</summary>
/// <param name="Care">Above 1, the coarser levels stay closer to the surface around that place: a face is looked at.</param>
internal sealed record PersonPart(string Name, Func<Mesh> Build, Func<Vector3, float>? Care = null)
{
    // How far the coarser levels may lie beside the true surface, in metres. More, and skin and linings show through the cloth.
    private static readonly float[] Tolerances = [0.0018f, 0.005f, 0.012f];
    private static readonly bool[] Both = [false, true];

    public static int Levels => Tolerances.Length + 1;

    public static IReadOnlyList<SkinPart> SkinParts { get; } =
        [SkinPart.Trunk, SkinPart.Hips, SkinPart.UpperArms, SkinPart.ForeArms, SkinPart.Hands, SkinPart.Thighs, SkinPart.Shins, SkinPart.Feet];

    public static IEnumerable<PersonPart> All => Both.SelectMany(AllOf).DistinctBy(static part => part.Name);

    public string Address => Stock.OnOrder("wardrobe", Name);

    public static PersonPart Head(int face, bool isWoman, bool hasHair) => new($"Head {face} {Kind(isWoman)}{(hasHair ? "" : " bald")}", () => HeadMesh.Build(FacesOf(isWoman)[face], isWoman, hasHair),
        HeadMesh.CareAt(FacesOf(isWoman)[face], isWoman));

    /// <param name="fit">For the trunk, which jackets show only in part.</param>
    /// <param name="below">Shows only a piece of it, see <see cref="Garment.Bares"/>.</param>
    public static PersonPart Skin(SkinPart part, bool isWoman, Fit fit = Fit.Plain, Garment? below = null)
    {
        var (joints, bared) = (Figure.For(isWoman).Joints, below?.Bares?.Shown);
        return new($"{part} {Kind(isWoman)} {fit} {below}", () => SkinMesh.Build(part, isWoman, shown: fit == Fit.Plain && bared is null ? null
            : p => MathF.Max(fit == Fit.Plain ? float.MinValue : JacketFront.Distance(joints, fit, p), bared?.Invoke(joints, p) ?? float.MinValue)));
    }

    public static PersonPart Of(Garment garment, bool isWoman, Fit fit) => new($"{garment.Id} {Kind(isWoman)} {fit}", () => garment.Build(isWoman, fit));

    public static PersonPart Beard(BeardStyle style, int face, bool isWoman) =>
        new($"{style} beard {face} {Kind(isWoman)}", () => BeardMesh.Build(style, FacesOf(isWoman)[face]));

    /// <param name="isThick">Long hair leaves room for such a back.</param>
    /// <param name="isTucked">It goes down inside of a hood.</param>
    public static PersonPart Hair(HairStyle style, bool isWoman, bool isPressed = false, bool isThick = false, bool isTucked = false)
    {
        isTucked &= HairCut.For(style).Length > 0;
        var room = style is HairStyle.Long or HairStyle.Wavy && isThick && !isTucked ? 0.035f : 0;
        return new($"{style} {Kind(isWoman)} {isPressed} {(isTucked ? "tucked" : room > 0)}",
            () => HairMesh.Build(style, FacesOf(isWoman)[0], isWoman, isPressed, room: room, isTucked: isTucked));
    }

    /// <summary>Its levels, the finest first. What strangers wear has come with the street.</summary>
    public Mesh[] Get(Stock stock) => stock.Get($"people/{Name}", () => Order(stock), [HumanRig.BoneNames]);

    public Mesh[] Order(Stock stock) => stock.Get(Address, () =>
    {
        var levels = new Mesh[Levels];
        levels[0] = Build();
        for (var i = 1; i < levels.Length; i++)
            levels[i] = MeshDetail.Reduce(levels[i - 1], Tolerances[i - 1], Care);
        return levels;
    }, [HumanRig.BoneNames]);

    private static IEnumerable<PersonPart> AllOf(bool isWoman) =>
    [
        .. FacesOf(isWoman).SelectMany((_, face) => Both.Select(hasHair => Head(face, isWoman, hasHair))),
        .. from part in SkinParts
           from fit in part == SkinPart.Trunk ? [Fit.Plain, Fit.UnderJacket, Fit.UnderButtons] : (Fit[])[Fit.Plain]
           from below in Garments.All.Where(garment => garment.Bares?.Part == part).Prepend(null)
           select Skin(part, isWoman, fit, below),
        .. from garment in Garments.All from fit in FitsOf(garment) select Of(garment, isWoman, fit),
        .. from style in Enum.GetValues<HairStyle>().Except([HairStyle.None])
           from isPressed in Both
           from isThick in Both
           where isThick || isWoman
           from isTucked in Both
           select Hair(style, isWoman, isPressed, isThick, isTucked),
        .. from style in Enum.GetValues<BeardStyle>().Except([BeardStyle.None])
           from face in Enumerable.Range(0, isWoman ? 0 : Faces.Men.Count)
           select Beard(style, face, isWoman),
    ];

    private static Fit[] FitsOf(Garment garment) => garment switch
    {
        { Slot: ClothesSlot.Accessory } => [Fit.Plain, Fit.OnSkin, Fit.OverJacket, Fit.OverPadding],
        { Slot: ClothesSlot.Armor } => [Fit.Plain, Fit.OverJacket],
        { Slot: ClothesSlot.Shirt } => [Fit.Plain, Fit.Tucked, Fit.UnderJacket, Fit.Tucked | Fit.UnderJacket, Fit.UnderButtons],
        { Slot: ClothesSlot.Feet } => [Fit.Plain, Fit.Tucked],
        { Slot: ClothesSlot.Legs, TucksShirts: false } => [Fit.Plain, Fit.BelowHem],
        _ => [Fit.Plain],
    };

    private static IReadOnlyList<FaceShape> FacesOf(bool isWoman) => isWoman ? Faces.Women : Faces.Men;

    private static string Kind(bool isWoman) => isWoman ? "woman" : "man";
}
