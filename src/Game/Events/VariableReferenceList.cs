/*
 * Resolves nothing: building and destroying have no effect, and each GUID yields null.
 */
namespace Ostrel.Tolvane;

/// <summary>Finds variables by GUID.</summary>
public class VariableReferenceList : ObjectsReferenceList
{
    public override void Build() { }
    public override void Destroy() { }
    public override OstrelDataAsset? GetReferenceObjectByGUID(string guid) => null;
}
