using Korvane.Measuring;
using Quillon;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Overlay;

/// <summary>F3 shows what a frame costs, once more adds the tree of objects, and a third time puts both away.</summary>
internal sealed class DeveloperOverlay : Canvas
{
    public DeveloperOverlay(Host host, FrameReport report)
    {
        (Order, Visible) = (90, false);
        var keys = host.Get<InputSystem>().AddMap("Developer").Add("FrameReport", InputKind.Press, "keyboard/f3");
        keys.Enabled = true;

        ObjectTree? tree = null; // null while it isn't shown, so that it holds on to nothing
        keys["FrameReport"].Performed += _ =>
        {
            if (!Visible)
            {
                if (Object.Children.Count == 0)
                    Add(new FramePanel(report));
                Visible = true;
            }
            else if (tree is null)
            {
                Add(tree = new ObjectTree());
            }
            else
            {
                tree.Object.Destroy();
                (tree, Visible) = (null, false);
            }
        };
    }
}
