using Lumo;

/// <summary>Lets a strip of fog drift sideways for ever; it comes in again at the other edge. It stands still while nobody is there.</summary>
public sealed class FogScript : Component
{
    private float speed, endPoint;

    public bool isMoving { get; private set; }

    /// <param name="speed">Layout units a second; below 0 it drifts to the left.</param>
    /// <param name="endPoint">The x at which it has left the screen.</param>
    public void Move(float x, float y, float speed, float endPoint)
    {
        if (isMoving) return;
        (isMoving, this.speed, this.endPoint) = (true, speed, endPoint);
        Node.AnchoredPosition = new(x, y);
    }

    protected override void OnUpdate()
    {
        if (!isMoving || Pointer.Rests) return;
        var place = Node.AnchoredPosition;
        if (Math.Abs(place.X) >= Math.Abs(endPoint)) place.X = -endPoint;
        Node.AnchoredPosition = place with { X = place.X + speed * Clock.Delta };
    }
}
