using System.IO;
using System.Reflection;
using System.Text;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Takes the weights of the Inter typeface that the game writes with out of the package that delivers them. The build compiles this
/// by itself, for an older framework than the rest.
/// </summary>
public sealed class UnpackFonts : Task
{
    /// <summary>The assembly that has them.</summary>
    [Required] public string Package { get; set; }

    /// <summary>Where they go.</summary>
    [Required] public ITaskItem[] Files { get; set; }

    /// <summary>The resource starts with the length of its index, then a version, a count, and path, offset and size of each file.</summary>
    public override bool Execute()
    {
        var fonts = Assembly.Load(File.ReadAllBytes(Package)); // a loaded file couldn't be replaced while the build server runs
        using (var reader = new BinaryReader(fonts.GetManifestResourceStream("!AvaloniaResources"), Encoding.UTF8))
        {
            var start = 4 + reader.ReadInt32();
            foreach (var file in Files)
                Unpack(reader, start, file.ItemSpec);
        }

        return !Log.HasLoggedErrors;
    }

    private void Unpack(BinaryReader reader, int start, string file)
    {
        reader.BaseStream.Position = 8;
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var path = reader.ReadString();
            var (offset, size) = (reader.ReadInt32(), reader.ReadInt32());
            if (Path.GetFileName(path) != Path.GetFileName(file))
                continue;

            reader.BaseStream.Position = start + offset;
            Directory.CreateDirectory(Path.GetDirectoryName(file));
            File.WriteAllBytes(file, reader.ReadBytes(size));
            return;
        }

        Log.LogError("The package has no {0}", Path.GetFileName(file));
    }
}
