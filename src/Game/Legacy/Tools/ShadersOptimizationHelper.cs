namespace Ostrel.Tolvane;

/// <summary>A shader and the objects that are drawn with it.</summary>
public sealed class ShaderObject
{
    public string ShaderName = "";
    public List<SceneObject> SceneObjectsUsingThisShader = [];
}

/// <summary>A developer's tool: the key O lists which objects use which shader.</summary>
public sealed class ShadersOptimizationHelper : Component
{
    public List<ShaderObject> ShaderObjectsResults = [];

    public void CollectShadersData()
    {
        foreach (var renderer in Find.All<Renderer>())
            foreach (var material in renderer.SharedMaterials)
                if (material != null) AddSceneObjectToShader(material.ShaderName, renderer.Object);
    }

    public void AddSceneObjectToShader(string shaderName, SceneObject sceneObject)
    {
        var entry = ShaderObjectsResults.Find(one => one.ShaderName == shaderName);
        if (entry is null) ShaderObjectsResults.Add(entry = new() { ShaderName = shaderName });
        entry.SceneObjectsUsingThisShader.Add(sceneObject);
    }

    protected override void Frame()
    {
        if (RawInput.Down(Key.O)) CollectShadersData();
    }
}
