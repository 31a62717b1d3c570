/*
 * Fetches a platform's minimum version as text and settles the loading task by comparing it with
 * the client's own. PerformTask waits for the request, then Judge marks the task as succeeded,
 * failed or to be retried. Without a configured address the check passes and nothing is requested.
 */
using System.Collections;
using Core.Config;
using Task = Core.Utility.Task;

namespace Core.Loading.Tasks;

/// <summary>Stops clients that are too old for the server. They are told the version that they need at least.</summary>
public sealed class CheckMinimumVersion(Action<string>? onVersionBelowMinimum)
{
    public IEnumerator PerformTask(Task task)
    {
        if (!ConfigDatabase.HasKey("asset_version_url"))
        {
            task.LogAudit("No asset version url, falling back...");
            task.Success();
            yield break;
        }
        var address = ConfigDatabase.GetString("asset_version_url") + AssetBundleManager.GetPlatformFolderForAssetBundles() + "_minimum_version.txt";
        var request = Http.Get(address);
        try
        {
            yield return request.Send();
            Judge(task, request);
        }
        finally
        {
            // This also runs if the enumerator is disposed during the wait, so no request outlives
            // the check.
            request.Cancel();
        }
    }

    private void Judge(Task task, HttpRequest request)
    {
        var text = request.Text.Trim();
        if (request.Error.Length > 0)
        {
            Log.Warning($"Failed to load minimum version from: {request.Address}");
            task.Retry();
        }
        else if (!Version.TryParse(text, out var minimum))
        {
            // An empty text or a lone "7" ends here, since a version needs at least two parts.
            Log.Error($"Could not parse minimum version: {text}");
            task.Retry();
        }
        else if (minimum > Version.Parse(BuildVersion.ClientVersion))
        {
            // Parts compare as numbers: a minimum of 1.10 stops client 1.9, while an equal version
            // passes.
            task.Failed();
            task.LogAudit("client version is too low");
            onVersionBelowMinimum?.Invoke(text);
        }
        else
        {
            task.LogAudit("client version is valid");
            task.Success();
        }
    }
}
