/*
 * Builds one object that holds a row of ten still people for each clip, a strip of floor under
 * each row and a camera that takes in all of them. The caller puts it into a scene. Along a row,
 * the poses run from the clip's start towards its end.
 */
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Quillon;
using Quillon.Animation;
using Quillon.Rendering;

namespace Korvane.Sheets;

/// <summary>Movements as rows of poses on one picture, for whoever draws them.</summary>
public static class ClipSheet
{
    private const int Columns = 10;
    private const float Width = 1.25f, Height = 2.35f, Distance = 60;

    /// <param name="clips">Names from <see cref="ClipBook"/>; "woman:" before a name shows it on a woman.</param>
    /// <param name="yaw">Degrees that the people are turned to the right; 0 shows their backs.</param>
    public static GameObject Build(Clock time, string[] clips, float yaw)
    {
        var sheet = new GameObject("Clips");
        var meshes = new PersonMeshes();
        for (var row = 0; row < clips.Length; row++)
        {
            // "woman:walk" gives two parts and "walk" gives one; the last part is the clip's name
            // in both cases.
            var name = clips[row].Split(':');
            var isWoman = name.Length > 1;
            var clip = new ClipBook(isWoman)[name[^1]];
            var look = new PersonLook
            {
                IsWoman = isWoman,
                Clothes = [Worn.Of("shirt_tee"), Worn.Of("trousers_jeans"), Worn.Of("shoes_sneakers")],
            };
            var mesh = meshes.Dress(look);
            for (var column = 0; column < Columns; column++)
            {
                // A loop ends as it began, so its shares stop at 0.9 and no pose shows twice.
                // Other clips run from 0 to 9/9, which shows their last pose too.
                var share = (float)column / (clip.Loops ? Columns : Columns - 1);
                var person = PersonBuilder.Build(look, mesh, time);
                var root = clip.RootBetween(0, share);
                // Of the root's movement only height and turn are taken over. Its way along the
                // ground is left out, since it would carry people out of their columns, which lie
                // from -5.625 to 5.625 m.
                person.Transform.LocalPosition = new((column - (Columns - 1) / 2f) * Width, -row * Height + root.Position.Y, 0);
                person.Transform.LocalEuler = new(0, yaw + root.Yaw, 0);
                person.Get<SkeletonAnimator>().Base.Play(new ClipMotion(clip) { Start = share, Speed = 0 }, 0);
                sheet.Add(person);
            }

            var floor = new MeshBuilder();
            floor.Box(new(-Columns * Width / 2, -row * Height - 0.05f, -0.6f), new(Columns * Width / 2, -row * Height, 0.6f));
            sheet.Add(new MeshRenderer(floor.ToMesh("Floor"), new Material("Floor") { BaseColor = Color.FromHex("8C8F94") }));
        }

        var eye = new GameObject("Eye");
        // Metres that a 16:9 picture must show in height. Ten columns need 7.03 m, so up to two
        // rows (4.7 m) the width decides, and from three (7.05 m) the rows do.
        var size = Math.Max(clips.Length * Height, Columns * Width * 9 / 16);
        // The rows reach from one Height above zero down to the feet of the last one, and this is
        // their middle, a little lowered for the floor.
        eye.Transform.LocalPosition = new(0, Height * (1 - clips.Length / 2f) - 0.2f, -Distance);
        eye.Add(new Camera { FieldOfView = 2 * MathF.Atan(size / 2 / Distance) * (180 / MathF.PI) });
        sheet.Add(eye);
        return sheet;
    }
}
