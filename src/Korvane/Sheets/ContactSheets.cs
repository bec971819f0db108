/*
 * Photographs exhibits one at a time and joins the pictures into pages, saved as JPEG files. Take
 * lays a floor in the active scene and goes through the sheets of people, vehicles and dropped
 * clothes. Shoot adds an exhibit with its own camera, draws a frame and destroys both, so that the
 * next one stands alone. Items need no scene: OnPanel paints their icons on a background, and Join
 * tiles them like the others.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Showing;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Sheets;

/// <summary>One picture of a contact sheet.</summary>
/// <param name="Middle">What the camera looks at, from the south.</param>
/// <param name="Height">Metres that the picture shows there.</param>
internal sealed record Exhibit(GameObject Things, Vector3 Middle, float Height)
{
    /// <summary>Degrees that the camera looks down.</summary>
    public float Pitch { get; init; } = 4;

    /// <summary>
    /// Shoot sets the sky to this before each picture, so the light of one exhibit doesn't carry
    /// over to the next.
    /// </summary>
    public float DayPart { get; init; } = 0.42f;
}

/// <summary>Takes a picture of every garment, face and vehicle, as large as the window, and of every item, and joins those of a kind.</summary>
internal sealed class ContactSheets(Display display)
{
    private const float FieldOfView = 18;
    private const int Columns = 4, PicturesOfPage = 48; // programs that show pictures refuse very long ones

    /// <param name="only">Names of sheets; none is all.</param>
    public void Take(string folder, string[] only)
    {
        Directory.CreateDirectory(folder);
        var people = new PeopleExhibits(display.Host);
        var floor = new MeshBuilder();
        floor.Box(new(-200, -1, -200), new(200, 0, 200));
        var studio = new GameObject("Studio");
        studio.Add(new MeshRenderer(floor.ToMesh("Floor"), new Material("Floor") { BaseColor = Color.FromHex("8F8A82") }));
        display.Host.Scenes.Active.Add(studio);
        foreach (var (name, exhibits) in people.Sheets.Concat(new VehicleExhibits(people).Sheets).Append(("dropped", Dropped())))
        {
            if (only.Length > 0 && !only.Contains(name))
                continue;
            // Nothing is photographed until the loop below asks for a page, so each page is saved
            // before the pictures of the next are taken. A hundred exhibits give pages of 48, 48
            // and 4, and the second file ends in "-2". A sheet without exhibits gives no page, and
            // Join gets no empty array.
            var pages = exhibits.Select(Shoot).Chunk(PicturesOfPage).Select(static page => Join(page, Columns));
            foreach (var (number, page) in pages.Index())
                Display.Save(page, Path.Combine(folder, number == 0 ? $"{name}.jpg" : $"{name}-{number + 1}.jpg"));
        }

        // The icons are painted in parallel, and AsOrdered keeps them in the order of the
        // catalogue.
        if (only.Length == 0 || only.Contains("items"))
            Display.Save(Join([.. ItemCatalogue.All.AsParallel().AsOrdered().Select(OnPanel)], columns: 19), Path.Combine(folder, "items.jpg"));
    }

    /// <summary>
    /// An iterator: when this sheet isn't asked for, no model is built.
    /// </summary>
    private static IEnumerable<Exhibit> Dropped()
    {
        var (models, materials) = (new ItemModels(), ItemMaterials.Create());
        foreach (var item in ItemCatalogue.All.Where(static item => item.Effect is Clothes { Slot: ClothesSlot.Shirt or ClothesSlot.Jacket or ClothesSlot.Legs }))
        {
            var (things, piece) = (new GameObject("Dropped"), new GameObject(item.NameKey));
            piece.Transform.LocalEuler = new(0, 30, 0);
            piece.Add(new MeshRenderer(models.Dropped(item.Id).Mesh, materials));
            things.Add(piece);
            yield return new(things, new(0, 0.04f, 0), 0.55f) { Pitch = 35 };
        }
    }

    private static Texture OnPanel(Item item)
    {
        ReadOnlySpan<byte> panel = [0x1A, 0x24, 0x2E, 0xFF];
        var icon = ItemIcons.Get(item.Id).Texture;
        var shown = new Texture(icon.Name, icon.Width, icon.Height);
        // The index i | 3 is the alpha byte of the same pixel, as 7 is for byte 5. Where alpha is
        // 0 the panel shows, and where it is 255 the icon does.
        for (var i = 0; i < icon.Pixels.Length; i++)
            shown.Pixels[i] = (byte)float.Lerp(panel[i % 4], icon.Pixels[i], icon.Pixels[i | 3] / 255f);
        return shown;
    }

    private Texture Shoot(Exhibit exhibit)
    {
        var eye = new GameObject("Eye");
        // From here the field of view spans just Height metres at the middle: 0.55 m needs about
        // 1.74 m of distance.
        var distance = exhibit.Height / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        eye.Transform.LocalEuler = new(exhibit.Pitch, 0, 0);
        // Forward follows from the angles, so they must be set before the eye is moved back along
        // it.
        eye.Transform.LocalPosition = exhibit.Middle - eye.Transform.Forward * distance;
        eye.Add(new Camera { FieldOfView = FieldOfView });
        exhibit.Things.Add(eye);
        display.World.Sky.Time = exhibit.DayPart;
        display.Host.Scenes.Active.Add(exhibit.Things);
        display.Host.Frame(0.1, isSeen: false);
        var picture = display.TakePicture();
        exhibit.Things.Destroy();
        return picture;
    }

    /// <summary>
    /// All pictures must be as large as the first one, which sets the size of the cells.
    /// </summary>
    private static Texture Join(Texture[] pictures, int columns)
    {
        var (width, height) = (pictures[0].Width, pictures[0].Height);
        var rows = (pictures.Length + columns - 1) / columns;
        var sheet = new Texture("Sheet", width * columns, height * rows);
        // With four columns, picture 5 of 8 goes to column 1 of the lower row, where bottom is 0;
        // picture 0 begins one height further up.
        for (var i = 0; i < pictures.Length; i++)
        {
            // The lines of a picture begin at the bottom.
            var (left, bottom) = (i % columns * width, (rows - 1 - i / columns) * height);
            // A line of the sheet is several pictures wide, so each line of a picture is copied by
            // itself, at four bytes a pixel.
            for (var line = 0; line < height; line++)
                pictures[i].Pixels.AsSpan(line * width * 4, width * 4).CopyTo(sheet.Pixels.AsSpan(((bottom + line) * sheet.Width + left) * 4));
        }

        return sheet;
    }
}
