/*
 * Checks which changes of code alter the stamp of the scenery and which leave it alone. A change
 * is imitated in the bytes of a compiled assembly: a method's instructions or a text are altered
 * in memory, the result is written to a temporary folder, and the stamp is taken with that copy in
 * place of the real assembly. The outcome is compared with StockStamp.Value. Edits keep the length
 * of the code, so all offsets in the assembly stay valid.
 */
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text;
using Korvane.Content.CharacterCustomization.Apparel;
using Korvane.Content.City;
using Korvane.Content.Delivery;
using Korvane.Content.Enterprise;
using Korvane.Content.Map;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Players;
using Korvane.Content.RealEstate;
using Korvane.Content.Shop;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Content.Triggers;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Content.Weapons;
using Korvane.Game.UI.KeyHints;
using Korvane.Plan;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Content.Tests.Delivery;

/// <summary>Making the scenery again takes all processors for a while, so only a change of what shapes it may have that done.</summary>
public sealed class StampTests : IDisposable
{
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(typeof(HudTexts), Label = "a word")]
    [InlineData(typeof(MapMarks), Label = "words and tuning of a feature")]
    [InlineData(typeof(GameConfigs), Label = "a tuning value")]
    [InlineData(typeof(LocalTriggers), Label = "a template")]
    [InlineData(typeof(PlayerDresser), Label = "what a player is put together from")]
    [InlineData(typeof(GameScreens), Label = "how a screen behaves")]
    [InlineData(typeof(KeyHintsView), Label = "a screen")]
    [InlineData(typeof(HomeTable), Label = "what homes cost")]
    [InlineData(typeof(BusinessTable), Label = "what businesses cost")]
    [InlineData(typeof(ShopTable), Label = "what shops sell")]
    [InlineData(typeof(CarTable), Label = "what the car trade asks")]
    [InlineData(typeof(WeaponFeel), Label = "how a weapon feels")]
    [InlineData(typeof(ClothesConfigs), Label = "what the game is told of clothes")]
    public void The_scenery_stays_whoever_changes(Type changed) => Assert.Equal(StockStamp.Value, StampAfterChange(changed));

    [Theory]
    [InlineData(typeof(CityPlan), Label = "the plan of the city")]
    [InlineData(typeof(Beasts), Label = "animals, which are found by their description")]
    [InlineData(typeof(ClipBook), Label = "movements")]
    [InlineData(typeof(MeshBuilder), Label = "the platform that meshes are made with")]
    public void The_scenery_is_made_again_after_a_change_of(Type changed) => Assert.NotEqual(StockStamp.Value, StampAfterChange(changed));

    /// <summary>Prices and words stand in the same rows as what gives things their shape.</summary>
    [Theory]
    [InlineData((sbyte)95, true, Label = "what the Third Gull platter costs")]
    [InlineData((sbyte)70, false, Label = "how far it fills")]
    public void Only_a_price_may_change_in_a_row_of_the_scenery(sbyte number, bool stays) => Assert.Equal(stays, StockStamp.Value == StampAfterChange(
        typeof(Meals), code =>
        {
            // Looks for the instruction that loads this small number, as a pair of opcode and
            // operand. Methods without the pair are left alone and not counted.
            var at = code.IndexOf([(byte)ILOpCode.Ldc_i4_s, (byte)number]);
            if (at < 0)
                return false;

            // Raises the operand by one, so 95 becomes 96.
            code[at + 1]++;
            return true;
        }));

    [Theory]
    [InlineData("Third Gull platter", true, Label = "what it is called")]
    [InlineData("F6F1E6", false, Label = "the colour of its plate")]
    public void Only_what_somebody_reads_may_change_in_a_row_of_the_scenery(string text, bool stays)
    {
        var bytes = File.ReadAllBytes(typeof(Meals).Assembly.Location);
        // Texts in code are stored as UTF-16, low byte first, so this changes the first letter to
        // the next one: T becomes U. A text that is not found gives index -1 and an exception.
        bytes[bytes.AsSpan().IndexOf(Encoding.Unicode.GetBytes(text))]++;

        Assert.Equal(stays, StockStamp.Value == StampOf(bytes, typeof(Meals)));
    }

    /// <summary>As if somebody had edited every method of that class.</summary>
    private string StampAfterChange(Type changed) => StampAfterChange(changed, static code =>
    {
        // A body that ends otherwise, for example with a throw, is left as it is.
        if (code[^1] != (byte)ILOpCode.Ret)
            return false;

        // Both instructions are one byte long, so nothing moves.
        code[^1] = (byte)ILOpCode.Nop;
        return true;
    });

    /// <summary>
    /// Applies the edit to each method of the class that has a body, and returns the stamp of the
    /// changed assembly. The edit tells whether it altered anything.
    /// </summary>
    private string StampAfterChange(Type changed, Func<Span<byte>, bool> edit)
    {
        var count = 0;
        var bytes = File.ReadAllBytes(changed.Assembly.Location);
        using (var file = new PEReader(new MemoryStream(bytes)))
        {
            var reader = file.GetMetadataReader();
            foreach (var method in reader.MethodDefinitions.Select(reader.GetMethodDefinition))
            {
                // An address of zero means a method without a body, such as an abstract one.
                if (method.RelativeVirtualAddress == 0 || NameOf(reader, method.GetDeclaringType()) != changed.FullName)
                    continue;

                var code = file.GetMethodBody(method.RelativeVirtualAddress).GetILBytes()!;
                var section = file.PEHeaders.SectionHeaders[file.PEHeaders.GetContainingSectionIndex(method.RelativeVirtualAddress)];
                // Turns an address in memory into a position in the file: 0x2450 in a section that
                // is loaded at 0x2000 and stored at 0x200 gives 0x650.
                var start = method.RelativeVirtualAddress - section.VirtualAddress + section.PointerToRawData;
                // The position is that of the method's header, whose size varies, so the
                // instructions are searched for from there.
                if (edit(bytes.AsSpan(start + bytes.AsSpan(start).IndexOf(code), code.Length)))
                    count++;
            }
        }

        // Without an edit the stamp would stay the same for the wrong reason.
        Assert.NotEqual(0, count);
        return StampOf(bytes, changed);
    }

    private string StampOf(byte[] bytes, Type changed)
    {
        var path = Path.Combine(_folder.Path, "changed.dll");
        File.WriteAllBytes(path, bytes);
        // Only the assembly of the changed class is swapped for the copy; the others keep their
        // paths and their order.
        return StockStamp.Of(Stock.Form.Code.Select(part => part == changed.Assembly ? path : part.Location));
    }

    /// <summary>
    /// Nested types have no namespace of their own in the metadata. They come out as a dot and a
    /// name, so they do not match the class around them.
    /// </summary>
    private static string NameOf(MetadataReader reader, TypeDefinitionHandle type) =>
        $"{reader.GetString(reader.GetTypeDefinition(type).Namespace)}.{reader.GetString(reader.GetTypeDefinition(type).Name)}";
}
