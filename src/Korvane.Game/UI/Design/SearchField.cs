using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Finds something in a list while it is being typed.</summary>
public sealed class SearchField : TextInput
{
    public SearchField(string hintKey, Action<string> changed) : base(hintKey, icon: Icons.Get(MaterialIconKind.Magnify))
    {
        (Width, Height) = (220, 38);
        Changed += changed;
    }
}
