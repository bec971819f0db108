/*
 * Adds nothing to the base steps but the view, DocsView.
 */
using Korvane.Game.UI.Docs;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class DocsViewProvider : BaseViewProvider<DocsView>;
