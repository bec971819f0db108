/*
 * Lets DocsView stack its pages in one panel and fill them through one call.
 */
using Korvane.Game.Meta.Documents;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>One page of somebody's papers.</summary>
public abstract class BaseDocView : Column
{
    protected BaseDocView() : base(gap: 14) => Place = Place.Fill();

    public abstract void SetInfo(ProfileViewData data);
}
