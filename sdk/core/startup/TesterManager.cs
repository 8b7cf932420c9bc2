using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Keeps the dialog of a test tool from covering the game in builds for testers.</summary>
public static class TesterManager
{
    public static void Init()
    {
        if (Services.Device.IsDevelopmentBuild && DeveloperData.Instance.TestToolDialog != "") CoroutineManager.Invoke(HideDialog());
    }

    private static IEnumerator HideDialog()
    {
        Node? dialog;
        while ((dialog = Stage.Find(DeveloperData.Instance.TestToolDialog)) is null) yield return null;
        dialog.Active = false;
    }
}
